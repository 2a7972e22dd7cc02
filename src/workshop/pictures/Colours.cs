using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Workshop;

/// <summary>The colours of `art/colours.txt`, in which a drawing that asks for them is repeated.</summary>
public sealed partial class Colours
{
    static readonly string[] uses = ["main", "edge", "soft"];

    readonly Dictionary<string, string[]> shades = [];

    public string Fingerprint { get; }

    public Colours(Sources sources)
    {
        var file = Path.Combine(sources.Folder, "art", "colours.txt");
        var text = File.Exists(file) ? File.ReadAllText(file) : "";
        Fingerprint = Workshop.Fingerprint.Of(text);
        foreach (Match row in Row().Matches(text))
            shades[row.Groups["name"].Value] = row.Groups["shade"].Captures.Select(shade => shade.Value).ToArray();
    }

    /// <summary>The drawing in each colour that it names, with what its name then ends in.</summary>
    public IEnumerable<(string Ending, XElement Svg)> Vary(XElement svg)
    {
        if (svg.Attribute("data-colours") is not { } wanted)
            return [("", svg)];
        return wanted.Value.Split(' ').Select(colour => ("-" + colour, Paint(svg, colour)));
    }

    public XElement Paint(XElement svg, string colour)
    {
        if (!shades.TryGetValue(colour, out var shade))
            throw new ContentError($"art/colours.txt has no colour \"{colour}\"");
        var painted = new XElement(svg);
        foreach (var attribute in painted.Descendants().Attributes())
            attribute.Value = Variable().Replace(attribute.Value, use => shade[Array.IndexOf(uses, use.Groups[1].Value)]);
        return painted;
    }

    [GeneratedRegex(@"^(?<name>\w+)\s*=(\s*(?<shade>#\w{6})){3}\s*$", RegexOptions.Multiline)]
    private static partial Regex Row();

    // with a fall-back colour, so that the drawing can also be seen in any viewer
    [GeneratedRegex(@"var\(--(main|edge|soft), #\w+\)")]
    private static partial Regex Variable();
}
