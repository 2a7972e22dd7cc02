using System.Globalization;

namespace Zuzu;

/// <summary>The time of a race in the contest.</summary>
public static class ContestTime
{
    private const float Longest = 1e6f;

    /// <summary>The seconds that a record of the school names; 0 for none.</summary>
    public static float Of(JsonData? record) =>
        float.TryParse(record?.Text("time_used"), CultureInfo.InvariantCulture, out var seconds) ? seconds : 0;

    /// <summary>75.5 seconds read "01:15.50". Nothing is rounded up.</summary>
    public static string Text(float seconds)
    {
        // counted in decimals, because the float nearest to 83.57 lies just below it
        var hundredths = seconds is > 0 and < Longest ? (int)((decimal)seconds * 100) : 0;
        return RunTime.OfHundredths(hundredths);
    }
}
