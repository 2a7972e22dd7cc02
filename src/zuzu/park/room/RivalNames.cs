namespace Zuzu;

/// <summary>The pet names of the computer's players.</summary>
internal static class RivalNames
{
    public const string Usual = "小糖果";

    /// <summary>The first three rivals draw from their own parts of the list, so that they never share a name.</summary>
    public static string Draw(List<StringValue> names, int seat)
    {
        var (all, third) = (names.Count, names.Count / 3);
        var (from, to) = seat switch { 1 => (0, third), 2 => (third, 2 * third - 1), 3 => (2 * third - 1, all), _ => (0, all) };
        return names[ToolKit.Random(from, to)].Value is { Length: > 0 } name ? name : Usual;
    }
}

/// <summary>A row of a table with one column.</summary>
internal sealed class StringValue
{
    public string Value { get; set; } = "";
}
