namespace Zuzu;

/// <summary>How results and rankings write the time of a run.</summary>
public static class RunTime
{
    /// <summary>65 read "01:05".</summary>
    public static string OfSeconds(int seconds) => $"{seconds / 60:00}:{seconds % 60:00}";

    /// <summary>6550 read "01:05.50".</summary>
    public static string OfHundredths(int hundredths) => $"{OfSeconds(hundredths / 100)}.{hundredths % 100:00}";
}
