using System.Xml.Linq;
using SkiaSharp;

namespace Stage;

/// <summary>Reads the puppet files that the workshop has cut.</summary>
internal sealed class FigureReader
{
    private readonly XmlFile file;
    private readonly List<string> arts = [];
    private readonly List<Figure.Joint> joints = [];
    private readonly List<Figure.Part> parts = [];

    private FigureReader(XmlFile file) => this.file = file;

    public static Figure Read(Library library, string name, byte[] text)
    {
        var file = new XmlFile($"puppets/{name}.xml", text);
        return new FigureReader(file).Read(library, name, file.Root);
    }

    private Figure Read(Library library, string name, XElement root)
    {
        var drawings = root.Elements("Art").Select(art =>
        {
            var box = file.Need(art, "box").Split(',').Select(Values.Number).ToArray();
            arts.Add(file.Need(art, "name"));
            return (arts[^1], SKRect.Create(box[0], box[1], box[2], box[3]), library.Art($"puppets/{name}/{arts[^1]}"));
        }).ToArray();
        joints.Add(new("root", -1, Values.Pair(file.Need(root, "origin"))));
        ReadParts(root, 0);
        return new Figure
        {
            Name = name,
            Size = Values.Pair(file.Need(root, "size")),
            Origin = Values.Pair(file.Need(root, "origin")),
            Arts = drawings,
            Joints = [.. joints],
            Parts = [.. parts],
            Clips = root.Elements("Clip").Select(ReadClip).ToDictionary(clip => clip.Name),
            Skins = root.Elements("Skin").ToDictionary(skin => file.Need(skin, "name"), skin => skin.Elements("Show")
                .Select(show => (Part(show), Art(show, file.Need(show, "art")))).ToList()),
        };
    }

    private void ReadParts(XElement parent, int joint)
    {
        foreach (var element in parent.Elements())
            if (element.Name.LocalName == "Part")
                parts.Add(new(file.Need(element, "name"), joint, Art(element, (string?)element.Attribute("art") ?? file.Need(element, "name"))));
            else if (element.Name.LocalName == "Joint")
            {
                joints.Add(new(file.Need(element, "name"), joint, Values.Pair(file.Need(element, "at"))));
                ReadParts(element, joints.Count - 1);
            }
    }

    private FigureClip ReadClip(XElement element)
    {
        var clip = new FigureClip { Name = file.Need(element, "name"), Length = Values.Number(file.Need(element, "length")) };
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
                    clip.Events.Add((Values.Number(file.Need(row, "at")), file.Need(row, "name")));
                    break;
                default:
                    throw file.Wrong(row, $"a clip has no <{row.Name.LocalName}>");
            }
        return clip;
    }

    private Keys<T> ReadKeys<T>(XElement row, Func<string, T> read) =>
        Keys.Read(file.Need(row, "keys"), read, linear: (string?)row.Attribute("ease") == "linear");

    private int Joint(XElement row) => Find(row, joints.ConvertAll(joint => joint.Name), file.Need(row, "joint"), "joint");

    private int Part(XElement row) => Find(row, parts.ConvertAll(part => part.Name), file.Need(row, "part"), "part");

    /// <summary>"none" hides the part.</summary>
    private int Art(XElement row, string name) => name == "none" ? -1 : Find(row, arts, name, "drawing");

    private int Find(XElement row, List<string> names, string name, string kind)
    {
        var found = names.IndexOf(name);
        return found >= 0 ? found : throw file.Wrong(row, $"the figure has no {kind} '{name}'; perhaps {Names.OneOf(names, name)}");
    }
}
