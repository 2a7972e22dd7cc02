namespace Zuzu;

/// <summary>How a running game has ended for one of its racers.</summary>
public sealed class LC_RankSiteInfo
{
    public LC_PlayerInfo playerInfo { get; set; } = new();

    /// <summary>The place, counted from 0.</summary>
    public int rank { get; set; }

    /// <summary>Seconds run.</summary>
    public float time { get; set; }

    public bool isWin { get; set; }
}
