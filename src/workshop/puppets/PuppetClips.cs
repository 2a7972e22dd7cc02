using System.Globalization;
using System.Xml.Linq;

namespace Workshop;

/// <summary>Turns what clips may say in short into plain rows of keys.</summary>
public static class PuppetClips
{
    const double Step = 0.05;

    public static void Expand(XElement puppet)
    {
        foreach (var clip in puppet.Elements("Clip"))
        {
            if (clip.Attribute("like") != null)
                TakeOver(clip, puppet);
            foreach (var row in clip.Elements("Move").Where(row => (string?)row.Attribute("ease") == "throw"))
                Throw(row);
        }
    }

    /// <summary>`like`: what a clip does not move itself moves as in another one, stretched to its length.</summary>
    static void TakeOver(XElement clip, XElement puppet)
    {
        var other = puppet.Elements("Clip").TakeWhile(c => c != clip).FirstOrDefault(c => c.Text("name") == clip.Text("like"))
            ?? throw Xml.Wrong(clip, $"there is no clip \"{clip.Text("like")}\" above this one");
        if (clip.Attribute("length") == null)
            clip.SetAttributeValue("length", other.Text("length"));
        var pace = Number(clip.Text("length")) / Number(other.Text("length"));
        var own = clip.Elements().Select(Target).ToHashSet();
        foreach (var row in other.Elements().Where(row => row.Name != "Event" && !own.Contains(Target(row))))
        {
            var copy = new XElement(row);
            copy.SetAttributeValue("keys", Join(Keys(row).Select(key => (key.Time * pace, key.Value))));
            clip.Add(copy);
        }
        clip.SetAttributeValue("like", null);
    }

    /// <summary>`ease="throw"`: slows down while it rises and speeds up while it falls.</summary>
    static void Throw(XElement row)
    {
        var keys = Keys(row).Select(key => (key.Time, At: key.Value.Split(',').Select(Number).ToArray())).ToList();
        var path = new List<(double, string)>();
        foreach (var (from, to) in keys.Zip(keys.Skip(1)))
        {
            var steps = Math.Max(1, (int)Math.Round((to.Time - from.Time) / Step));
            for (var i = 0; i < steps; i++)
            {
                var part = (double)i / steps;
                var height = to.At[1] > from.At[1] ? 1 - (1 - part) * (1 - part) : part * part;
                path.Add((from.Time + (to.Time - from.Time) * part,
                    $"{Text(from.At[0] + (to.At[0] - from.At[0]) * part)},{Text(from.At[1] + (to.At[1] - from.At[1]) * height)}"));
            }
        }
        path.Add((keys[^1].Time, $"{Text(keys[^1].At[0])},{Text(keys[^1].At[1])}"));
        row.SetAttributeValue("keys", Join(path));
        row.SetAttributeValue("ease", "linear");
    }

    static string Target(XElement row) => $"{row.Name} {(string?)row.Attribute("joint")} {(string?)row.Attribute("part")}";

    static IEnumerable<(double Time, string Value)> Keys(XElement row) =>
        row.Text("keys").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Select(key => key.Split(':')).Select(key => (Number(key[0]), key[1]));

    static string Join(IEnumerable<(double Time, string Value)> keys) =>
        string.Join(' ', keys.Select(key => $"{Text(key.Time)}:{key.Value}"));

    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    static string Text(double number) => Math.Round(number, 3).ToString(CultureInfo.InvariantCulture);
}
