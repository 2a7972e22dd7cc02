using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Workshop;

/// <summary>Draws what `art/ready.txt` takes from the ready art.</summary>
public sealed partial class ReadyArtStep(ReadyArt art, Inlays inlays) : IStep
{
    public IEnumerable<Job> Plan(Sources sources)
    {
        var list = Path.Combine(sources.Folder, "art", "ready.txt");
        if (!File.Exists(list))
            yield break;
        foreach (var line in File.ReadLines(list).Select(line => line.Trim()).Where(line => line != "" && line[0] != '#').Distinct())
        {
            var parts = Line().Match(line);
            yield return new Job($"art/ready.txt: {line}", Fingerprint.Of(ReadyArt.Version, line), output =>
            {
                if (!parts.Success)
                    throw new ContentError("write it like this: fruit/apple = red-apple 200");
                Draw(parts.Groups["path"].Value, parts.Groups["name"].Value,
                    double.Parse(parts.Groups["width"].Value, CultureInfo.InvariantCulture), output);
            });
        }
    }

    void Draw(string path, string name, double size, Output output)
    {
        var svg = new XElement(Drawing.Svg + "svg", new XAttribute("width", size), new XAttribute("height", size),
            new XElement(Drawing.Svg + "image", new XAttribute("href", $"ready:{name}"), new XAttribute("width", size)));
        inlays.Fill(svg);
        var drawing = new Drawing(svg);
        using var pixels = drawing.Paint();
        output.Draw(new(path, size, size, drawing.Borders, drawing.Density), pixels);
        output.Notice = art.Notice;
    }

    [GeneratedRegex(@"^(?<path>[\w\-/]+)\s*=\s*(?<name>[\w\-]+)\s+(?<width>\d+)$")]
    private static partial Regex Line();
}
