namespace Zuzu;

/// <summary>One of the five characters.</summary>
public class HeroAttribute : ConfigBase
{
    /// <summary>Counted from 1.</summary>
    public int hero_id { get; set; }

    /// <summary>Units of the world in a second.</summary>
    public float hero_defaultSpeed { get; set; }

    public float hero_quickSpeed { get; set; }

    /// <summary>The skills that it casts: "1002_1005".</summary>
    public string hero_activeSkillIds { get; set; } = "";

    /// <summary>The skills that work by themselves.</summary>
    public string hero_passivitySkillIds { get; set; } = "";
}
