using System.Xml.Linq;

namespace Stage;

/// <summary>Reads the clips of a timeline file; a plain track only groups them for the eye.</summary>
internal static class TimelineReader
{
    public static (double Length, List<TimelineClip> Clips) Read(Library library, Component player, string name, Func<string, SceneObject> refer)
    {
        var path = $"timelines/{name}.xml";
        if (library.Read(path) is not { } text)
        {
            library.Miss("timelines", name, $"is not there; perhaps {Names.OneOf(library.List("timelines/", ".xml"), name)}");
            return (0, []);
        }
        var file = new XmlFile(path, text);
        var fields = new FieldReader(file, (reference, _) => refer(reference));
        var rows = file.Root.Elements().SelectMany(row => row.Name.LocalName == "Track" ? row.Elements() : [row]);
        var clips = rows.Select(Make).ToList();
        clips.Sort(static (a, b) => a.At.CompareTo(b.At));
        var length = file.Root.Attribute("length") is { } given ? Values.Number(given.Value) : clips.Select(clip => clip.End).DefaultIfEmpty().Max();
        foreach (var track in clips.OfType<MixingTrack>())
            track.Length = length;
        return (length, clips);

        TimelineClip Make(XElement element)
        {
            var kind = element.Name.LocalName;
            var clip = library.Types.MakeClip(kind)
                ?? throw file.Wrong(element, $"there is no clip '{kind}'; perhaps {library.Types.SuggestClip(kind)}");
            clip.Player = player;
            fields.Fill(clip, element, player.Object);
            if (clip is MixingTrack track)
                foreach (var inner in element.Elements())
                    if (!track.Take(Make(inner)))
                        throw file.Wrong(inner, $"<{kind}> does not mix <{inner.Name.LocalName}>");
            return clip;
        }
    }
}
