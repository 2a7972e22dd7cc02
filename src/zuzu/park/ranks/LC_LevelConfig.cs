namespace Zuzu;

/// <summary>A rank. Its place in the table is the level of a player.</summary>
public class LC_LevelConfig
{
    /// <summary>0 to 4; each has its title and its emblem.</summary>
    public int big_level { get; set; }

    /// <summary>The number on the badge.</summary>
    public int level_num { get; set; }

    /// <summary>How many stars lead to the next rank.</summary>
    public int star { get; set; }

    public string enter_room_name { get; set; } = "";

    /// <summary>What a loss costs: 0 nothing, 1 a star, 2 a star or, without any, the rank.</summary>
    public int upType { get; set; }

    /// <summary>The energy for the first win in a room.</summary>
    public int win { get; set; }

    public int fail { get; set; }
}
