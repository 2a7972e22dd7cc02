using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Workshop;

/// <summary>Some thousand finished drawings of things, by their names.</summary>
public sealed partial class ReadyArt(Packages packages)
{
    static readonly Package package = new("@iconify-json/noto", "1.2.9");

    readonly Lazy<JsonElement> icons = new(() => Read(packages, "icons.json"));

    public static string Version => package.Version;

    /// <summary>Who made the drawings and what may be done with them.</summary>
    public string Notice
    {
        get
        {
            var info = Read(packages, "info.json");
            var licence = info.GetProperty("license");
            using var text = new StreamReader(typeof(ReadyArt).Assembly.GetManifestResourceStream($"{licence.GetProperty("spdx")}.txt")!);
            return $"""
                {info.GetProperty("name")} by {info.GetProperty("author").GetProperty("name")}, {info.GetProperty("author").GetProperty("url")}
                Drawings were scaled and combined with others.

                {text.ReadToEnd()}
                """;
        }
    }

    /// <summary>Puts ready drawings in the place of every &lt;image href="ready:NAME" x="" y="" width=""/&gt;.</summary>
    public void Fill(XElement svg)
    {
        foreach (var image in svg.Descendants(Drawing.Svg + "image").ToList())
            if (((string?)image.Attribute("href"))?.Split("ready:") is ["", var name])
                image.ReplaceWith(Get(name, (double?)image.Attribute("x") ?? 0, (double?)image.Attribute("y") ?? 0, (double)image.Attribute("width")!));
    }

    /// <summary>A drawing as a group that fills a square.</summary>
    public XElement Get(string name, double x, double y, double size)
    {
        if (!icons.Value.GetProperty("icons").TryGetProperty(name, out var icon))
            throw new ContentError($"the ready art has no \"{name}\"{Suggest(name)}");
        // ids are only unique within one drawing
        var body = Ids().Replace(icon.GetProperty("body").GetString()!, match => $"{match.Value}{name}-");
        var scale = size / icons.Value.GetProperty("width").GetDouble();
        return XElement.Parse(string.Create(CultureInfo.InvariantCulture,
            $"""<g xmlns="{Drawing.Svg}" xmlns:xlink="http://www.w3.org/1999/xlink" transform="translate({x} {y}) scale({scale})">{body}</g>"""));
    }

    string Suggest(string name)
    {
        var words = name.Split('-');
        var near = icons.Value.GetProperty("icons").EnumerateObject().Select(icon => icon.Name)
            .Where(known => words.Any(word => known.Split('-').Contains(word))).Take(5).ToList();
        return near.Count == 0 ? "" : $"; it has {string.Join(", ", near)}";
    }

    static JsonElement Read(Packages packages, string file) =>
        JsonElement.Parse(File.ReadAllBytes(Path.Combine(packages.Get(package), file)));

    [GeneratedRegex("""\bid="|url\(#|href="#""")]
    private static partial Regex Ids();
}
