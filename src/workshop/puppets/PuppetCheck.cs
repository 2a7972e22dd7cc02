using System.Globalization;
using System.Xml.Linq;

namespace Workshop;

/// <summary>Finds what a puppet refers to and does not have.</summary>
public static class PuppetCheck
{
    public static void Run(XElement puppet)
    {
        var svg = puppet.Element(Drawing.Svg + "svg") ?? throw Xml.Wrong(puppet, "a puppet needs an <svg>");
        var art = PuppetCutter.Parts(svg).Select(part => part.Attribute("id")!.Value).ToHashSet();
        var joints = puppet.Descendants("Joint").Select(joint => joint.Text("name")).ToHashSet();
        var parts = puppet.Descendants("Part").Select(part => part.Text("name")).ToHashSet();

        foreach (var part in puppet.Descendants("Part"))
            Expect(art, (string?)part.Attribute("art") ?? part.Text("name"), "drawing", part);
        foreach (var show in puppet.Elements("Skin").Elements("Show"))
        {
            Expect(parts, show.Text("part"), "part", show);
            Expect(art, show.Text("art"), "drawing", show);
        }
        foreach (var clip in puppet.Elements("Clip"))
            foreach (var row in clip.Elements().Where(row => row.Name != "Event"))
            {
                if (row.Attribute("joint") != null)
                    Expect(joints, row.Text("joint"), "joint", row);
                else
                    Expect(parts, row.Text("part"), "part", row);
                CheckKeys(row, art, (double?)clip.Attribute("length") ?? double.MaxValue);
            }
    }

    static void CheckKeys(XElement row, HashSet<string> art, double length)
    {
        var last = -1.0;
        foreach (var key in row.Text("keys").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            if (key.Split(':') is not [var time, var value] || !double.TryParse(time, CultureInfo.InvariantCulture, out var at))
                throw Xml.Wrong(row, $"\"{key}\" is not a key: write time:value");
            if (at <= last || at > length)
                throw Xml.Wrong(row, $"the key \"{key}\" comes {(at > length ? "after the end of the clip" : "too early: keys go forward in time")}");
            if (row.Name == "Show")
                Expect(art, value, "drawing", row);
            last = at;
        }
    }

    static void Expect(HashSet<string> known, string name, string kind, XElement place)
    {
        if (!known.Contains(name))
            throw Xml.Wrong(place, $"there is no {kind} \"{name}\"; there are {string.Join(", ", known.Order())}");
    }
}
