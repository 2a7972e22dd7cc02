using System.Text.Json;
using System.Xml.Linq;

namespace Workshop;

/// <summary>Some thousand finished drawings of things, by their names.</summary>
public sealed class ReadyArt(Packages packages)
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

    /// <summary>A drawing, as a square with its width.</summary>
    public XElement Get(string name)
    {
        if (!icons.Value.GetProperty("icons").TryGetProperty(name, out var icon))
            throw new ContentError($"the ready art has no \"{name}\"{Suggest(name)}");
        return XElement.Parse($"""
            <svg xmlns="{Drawing.Svg}" xmlns:xlink="http://www.w3.org/1999/xlink" width="{icons.Value.GetProperty("width")}">{icon.GetProperty("body")}</svg>
            """);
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
}
