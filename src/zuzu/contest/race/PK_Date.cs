namespace Zuzu;

/// <summary>What a racer has done in a race. The two lists have an entry for each of the three levels.</summary>
public struct PK_Date()
{
    public const int Levels = 3;

    /// <summary>The child has seen the end; it has not left before.</summary>
    public bool isComplete;

    /// <summary>Seconds, without those of the sky.</summary>
    public float allGameTime;

    public float[] lv_ansTimes = new float[Levels];
    public int allGameScore;
    public int[] lv_wrongCounts = new int[Levels];

    /// <summary>The record as it is now, with lists of its own.</summary>
    public readonly PK_Date Copy() => this with { lv_ansTimes = [.. lv_ansTimes], lv_wrongCounts = [.. lv_wrongCounts] };
}
