namespace Stage;

/// <summary>Reads the clips of a timeline file; tracks only group them for the eye.</summary>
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
        var clips = new List<TimelineClip>();
        foreach (var element in file.Root.Elements().SelectMany(row => row.Name.LocalName == "Track" ? row.Elements() : [row]))
        {
            var kind = element.Name.LocalName;
            var clip = library.Types.MakeClip(kind)
                ?? throw file.Wrong(element, $"there is no clip '{kind}'; perhaps {library.Types.SuggestClip(kind)}");
            clip.Player = player;
            fields.Fill(clip, element, player.Object);
            clips.Add(clip);
        }
        clips.Sort(static (a, b) => a.At.CompareTo(b.At));
        var length = file.Root.Attribute("length") is { } given ? Values.Number(given.Value) : clips.Select(clip => clip.End).DefaultIfEmpty().Max();
        return (length, clips);
    }
}
