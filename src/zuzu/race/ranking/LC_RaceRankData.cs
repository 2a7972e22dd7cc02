namespace Zuzu;

/// <summary>An entrant's place in a ranking of the race.</summary>
public sealed class LC_RaceRankData
{
    public LC_PlayerInfo playerInfo { get; set; } = new();

    /// <summary>From 0; -1 for one that is not ranked.</summary>
    public int rank { get; set; } = -1;

    public string school { get; set; } = "";
    public int score { get; set; }

    /// <summary>Whole seconds.</summary>
    public int time { get; set; }
}
