using System.Numerics;

namespace Stage;

/// <summary>Values at times; between them they glide.</summary>
internal sealed class Keys<T>(double[] times, T[] values, bool linear)
{
    private readonly double[] times = times;
    private readonly T[] values = values;

    /// <summary>The time of the last key.</summary>
    public double Length => times[^1];

    public T Last(double time) => values[Before(time)];

    /// <summary>The key before a time, the one after it, and the share of the way between them.</summary>
    public (T From, T To, float Share) At(double time)
    {
        var before = Before(time);
        if (before + 1 >= times.Length || time <= times[before])
            return (values[before], values[before], 0);
        var share = (float)((time - times[before]) / (times[before + 1] - times[before]));
        return (values[before], values[before + 1], linear ? share : share * share * (3 - 2 * share));
    }

    private int Before(double time)
    {
        var key = times.Length - 1;
        while (key > 0 && times[key] > time)
            key--;
        return key;
    }
}

internal static class Keys
{
    /// <summary>Reads "time:value time:value …".</summary>
    public static Keys<T> Read<T>(string text, Func<string, T> read, bool linear)
    {
        var keys = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(key => key.Split(':', 2)).ToArray();
        if (keys.Length == 0 || keys.Any(key => key.Length < 2))
            throw new FormatException($"'{text}' is not of the form time:value time:value");
        return new([.. keys.Select(key => (double)Values.Number(key[0]))], [.. keys.Select(key => read(key[1]))], linear);
    }

    /// <summary>Reads keys for the shares from 0 to 1; values without a share of their own are spread evenly.</summary>
    public static Keys<T> ReadShares<T>(string text, Func<string, T> read)
    {
        var values = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return values.Length == 0 || text.Contains(':')
            ? Read(text, read, linear: true)
            : new([.. values.Select((_, i) => i / Math.Max(1.0, values.Length - 1))], [.. values.Select(read)], linear: true);
    }

    public static float Value(this Keys<float> keys, double time)
    {
        var (from, to, share) = keys.At(time);
        return from + (to - from) * share;
    }

    public static Vector2 Value(this Keys<Vector2> keys, double time)
    {
        var (from, to, share) = keys.At(time);
        return from + (to - from) * share;
    }
}
