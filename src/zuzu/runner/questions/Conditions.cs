namespace Zuzu;

/// <summary>Reads the conditions of a bank: "[a_1_9];[b_1_10-a]" gives each variable its ranges, both bounds included.</summary>
internal static class Conditions
{
    /// <summary>Sorts the ranges of the first condition by whether both their bounds are numbers.</summary>
    public static void ReadFirst(string text,
        OrderedDictionary<string, List<(int, int)>> known, OrderedDictionary<string, List<(string, string)>> unknown)
    {
        foreach (var (name, min, max) in Items(text))
            if (int.TryParse(min, out var from) && int.TryParse(max, out var to))
                RangesOf(name, known).Add((from, to));
            else
                RangesOf(name, unknown).Add((min, max));
    }

    public static void ReadSecond(string text, OrderedDictionary<string, List<(string, string)>> ranges)
    {
        foreach (var (name, min, max) in Items(text))
            RangesOf(name, ranges).Add((min, max));
    }

    /// <summary>Whether a result lies in the range of an answer condition.</summary>
    public static bool Allows(string answerCondition, int result) =>
        Items(answerCondition).First() is var (_, min, max) && int.Parse(min) <= result & result <= int.Parse(max);

    /// <summary>The whole numbers from one to another; none when the first is the greater.</summary>
    public static IEnumerable<int> Between(int min, int max) => Enumerable.Range(min, Math.Max(0, max - min + 1));

    public static IEnumerable<(string Name, string Min, string Max)> Items(string text) =>
        text.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(item =>
            item.Length > 2 && item[1..^1].Split('_', StringSplitOptions.RemoveEmptyEntries) is [var name, var min, var max, ..]
                ? (name, min, max)
                : throw new FormatException($"'{item}' is no range such as [a_1_9]"));

    private static List<T> RangesOf<T>(string name, OrderedDictionary<string, List<T>> ranges) =>
        ranges.TryGetValue(name, out var known) ? known : ranges[name] = [];
}
