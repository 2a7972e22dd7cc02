using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Stage;

/// <summary>Reads the puppet files that the workshop has cut.</summary>
internal sealed class FigureReader
{
    private readonly string file;
    private readonly List<string> arts = [];
    private readonly List<Figure.Joint> joints = [];
    private readonly List<Figure.Part> parts = [];

    private FigureReader(string file) => this.file = file;

    public static Figure Read(Library library, string name, byte[] text)
    {
        var root = XDocument.Load(new MemoryStream(text), LoadOptions.SetLineInfo).Root!;
        return new FigureReader($"puppets/{name}.xml").Read(library, name, root);
    }

    private Figure Read(Library library, string name, XElement root)
    {
        var drawings = root.Elements("Art").Select(art =>
        {
            var box = Need(art, "box").Split(',').Select(Values.Number).ToArray();
            arts.Add(Need(art, "name"));
            return (arts[^1], SKRect.Create(box[0], box[1], box[2], box[3]), library.Art($"puppets/{name}/{arts[^1]}"));
        }).ToArray();
        joints.Add(new("root", -1, Values.Pair(Need(root, "origin"))));
        ReadParts(root, 0);
        return new Figure
        {
            Name = name,
            Size = Values.Pair(Need(root, "size")),
            Origin = Values.Pair(Need(root, "origin")),
            Arts = drawings,
            Joints = [.. joints],
            Parts = [.. parts],
            Clips = root.Elements("Clip").Select(ReadClip).ToDictionary(clip => clip.Name),
            Skins = root.Elements("Skin").ToDictionary(skin => Need(skin, "name"), skin => skin.Elements("Show")
                .Select(show => (Part(show), Art(show, Need(show, "art")))).ToList()),
        };
    }

    private void ReadParts(XElement parent, int joint)
    {
        foreach (var element in parent.Elements())
            if (element.Name.LocalName == "Part")
                parts.Add(new(Need(element, "name"), joint, Art(element, (string?)element.Attribute("art") ?? Need(element, "name"))));
            else if (element.Name.LocalName == "Joint")
            {
                joints.Add(new(Need(element, "name"), joint, Values.Pair(Need(element, "at"))));
                ReadParts(element, joints.Count - 1);
            }
    }

    private FigureClip ReadClip(XElement element)
    {
        var clip = new FigureClip { Name = Need(element, "name"), Length = Values.Number(Need(element, "length")) };
        foreach (var row in element.Elements())
            switch (row.Name.LocalName)
            {
                case "Turn":
                    clip.Turns.Add((Joint(row), ReadKeys(row, Values.Number)));
                    break;
                case "Move":
                    clip.Moves.Add((Joint(row), ReadKeys(row, Values.Pair)));
                    break;
                case "Scale":
                    clip.Scales.Add((Joint(row), ReadKeys(row, Values.Pair)));
                    break;
                case "Fade":
                    clip.Fades.Add((Part(row), ReadKeys(row, Values.Number)));
                    break;
                case "Show":
                    clip.Shows.Add((Part(row), ReadKeys(row, art => Art(row, art))));
                    break;
                case "Event":
                    clip.Events.Add((Values.Number(Need(row, "at")), Need(row, "name")));
                    break;
                default:
                    throw Wrong(row, $"a clip has no <{row.Name.LocalName}>");
            }
        return clip;
    }

    private static Keys<T> ReadKeys<T>(XElement row, Func<string, T> read)
    {
        var keys = Need(row, "keys").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(key => key.Split(':', 2)).ToArray();
        return new([.. keys.Select(key => double.Parse(key[0], CultureInfo.InvariantCulture))], [.. keys.Select(key => read(key[1]))],
            linear: (string?)row.Attribute("ease") == "linear");
    }

    private int Joint(XElement row) => Find(row, joints.ConvertAll(joint => joint.Name), Need(row, "joint"), "joint");

    private int Part(XElement row) => Find(row, parts.ConvertAll(part => part.Name), Need(row, "part"), "part");

    /// <summary>"none" hides the part.</summary>
    private int Art(XElement row, string name) => name == "none" ? -1 : Find(row, arts, name, "drawing");

    private int Find(XElement row, List<string> names, string name, string kind)
    {
        var found = names.IndexOf(name);
        return found >= 0 ? found : throw Wrong(row, $"the figure has no {kind} '{name}'; perhaps {Names.OneOf(names, name)}");
    }

    private static string Need(XElement element, string attribute) =>
        (string?)element.Attribute(attribute) ?? throw new FormatException($"<{element.Name.LocalName}> needs '{attribute}'");

    private SceneFileException Wrong(XElement element, string message) => new(file, element, message);
}
