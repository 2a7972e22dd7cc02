namespace Zuzu;

/// <summary>Who runs on one path.</summary>
public class Model_Hero
{
    public int hero_level;

    /// <summary>That of a computer player begins with "AI_".</summary>
    public string hero_id = "";

    public string hero_name = "";
    public Sex_Type hero_sex;

    /// <summary>Counted from 1.</summary>
    public int hero_character;

    /// <summary>0 to 3; the child has the last.</summary>
    public int hero_pathIndex;

    public HeroType hero_Type;
    public HeroAttribute? hero_attribute = new();
}

public enum HeroType { Player = 0, AI = 1, OtherPlayer = 2 }
