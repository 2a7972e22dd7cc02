namespace Zuzu;

/// <summary>Somebody who takes part in a game of the park: the child or a computer player.</summary>
public class LC_PlayerInfo
{
    /// <summary>The face of a player who has chosen none.</summary>
    public const string UsualFace = "-1";

    /// <summary>The row in the table of ranks.</summary>
    public int level { get; set; }

    public int starCount { get; set; }

    /// <summary>The user's id, or "AI_number_seat"; empty for nobody.</summary>
    public string id { get; set; } = "";

    public virtual string name { get; set; } = "";
    public Sex_Type sex { get; set; }

    /// <summary>0 to 4.</summary>
    public int character { get; set; }

    /// <summary>What a rival wears instead of its character's shirt, so that no two look alike; "" for nothing else.</summary>
    public string clothes { get; set; } = "";

    /// <summary>The usual face, the number of a built-in one, or the path of a photo.</summary>
    public virtual string headIcon { get; set; } = "";

    /// <summary>Whether the school speaks of a boy; as long as nobody has told, a child is shown as a girl, also to itself.</summary>
    public static Sex_Type SexIn(JsonData child) => child.Int("sex") == 1 ? Sex_Type.Boy : Sex_Type.Girl;

    /// <summary>The same player for one game: what the game does to the rank does not reach the copy.</summary>
    public LC_PlayerInfo ForGame() => (LC_PlayerInfo)MemberwiseClone();
}

public enum Sex_Type { Girl = 0, Boy = 1 }
