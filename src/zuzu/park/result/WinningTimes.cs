using System.Globalization;

namespace Zuzu;

/// <summary>The child's five best times at a step, kept as a text with commas.</summary>
public static class WinningTimes
{
    private const int Kept = 5;

    /// <summary>A record with one more win in it. In a full one it takes the place of the worst, if it is no worse.</summary>
    public static string With(string record, float time)
    {
        var (times, written) = (record.Split(','), time.ToString("0.000", CultureInfo.InvariantCulture));
        if (times.Length != Kept)
            return record == "" ? written : $"{record},{written}";
        times = [.. times.OrderBy(Seconds)];
        if (time <= Seconds(times[^1]))
            times[^1] = written;
        return string.Join(',', times);
    }

    private static float Seconds(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var seconds) ? seconds : float.MaxValue;
}
