using System.Globalization;

namespace Stage;

/// <summary>What a web page tells the app by going to "scheme://path?name=value": a path, and texts by name.</summary>
public sealed record WebMessage(string Path, IReadOnlyDictionary<string, string> Arguments)
{
    /// <summary>The message lacks an argument that is asked for, or that is no number.</summary>
    public sealed class Incomplete(string path, string name) : Exception($"the message '{path}' has no usable '{name}'");

    public string this[string name] => Arguments.GetValueOrDefault(name) ?? throw new Incomplete(Path, name);

    public int Int(string name) =>
        int.TryParse(this[name], CultureInfo.InvariantCulture, out var number) ? number : throw new Incomplete(Path, name);

    public float Number(string name) =>
        float.TryParse(this[name], NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
            ? number : throw new Incomplete(Path, name);

    /// <summary>Names and values are percent-encoded UTF-8; of two with one name the later counts.</summary>
    public static WebMessage Parse(string address)
    {
        var pieces = address.Split("://", 2)[^1].Split('?', 2);
        var arguments = new Dictionary<string, string>();
        foreach (var pair in pieces.Skip(1).SelectMany(query => query.Split('&', StringSplitOptions.RemoveEmptyEntries)))
        {
            var sides = pair.Split('=', 2);
            arguments[Uri.UnescapeDataString(sides[0])] = Uri.UnescapeDataString(sides.ElementAtOrDefault(1) ?? "");
        }
        return new(Uri.UnescapeDataString(pieces[0].TrimEnd('/')), arguments);
    }
}
