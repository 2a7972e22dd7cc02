namespace Stage;

/// <summary>Reads every scene and template as the app will, and says what an author has to mend.</summary>
public sealed class ContentCheck
{
    private readonly List<string> mistakes = [];
    private readonly List<string> lacks = [];
    private string file = "";

    public ContentCheck(Library library)
    {
        var usual = library.OnMiss;
        library.OnMiss = Note;
        foreach (var name in library.List("texts/shared/", ".xml").Order(StringComparer.Ordinal))
            Read($"texts/shared/{name}.xml", () => library.Shared(name));
        foreach (var name in library.List("templates/", ".xml").Order(StringComparer.Ordinal))
            Read($"templates/{name}.xml", () => library.Template(name));
        foreach (var name in library.List("scenes/", ".xml").Order(StringComparer.Ordinal))
            Read($"scenes/{name}.xml", () => CheckTimelines(library.ReadScene(name)));
        library.OnMiss = usual;
    }

    /// <summary>Files that the app cannot read.</summary>
    public IReadOnlyList<string> Mistakes => mistakes;

    /// <summary>Pictures, sounds and figures that a file names and nobody has made.</summary>
    public IReadOnlyList<string> Lacks => lacks;

    /// <summary>Clips name objects of the scene that plays them.</summary>
    private static void CheckTimelines(List<SceneObject> roots)
    {
        foreach (var root in roots)
        {
            root.All<Timeline>().ForEach(static timeline => timeline.Open());
            root.All<Animator>().ForEach(static animator => animator.OpenAll());
        }
    }

    private void Note(string message) => lacks.Add($"{file}: {message}");

    private void Read(string path, Action read)
    {
        file = path;
        try
        {
            read();
        }
        catch (SceneFileException error)
        {
            // a template that others use is reported once
            if (!mistakes.Contains(error.Message))
                mistakes.Add(error.Message);
        }
    }
}
