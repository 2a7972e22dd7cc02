using System.Text.RegularExpressions;

namespace Workshop;

/// <summary>Films the scenes in "scenes/films/", each for as long as its timeline runs.</summary>
/// <param name="bundle">The folder in which the pictures, figures and voices of the scenes have been made.</param>
public sealed partial class FilmStep(string bundle) : IStep
{
    public IEnumerable<Job> Plan(Sources sources) =>
        from scene in sources.In("scenes/films", ".xml")
        let name = $"films/{scene.Name}"
        select new Job(name, FingerprintOf(scene, sources), output => Studio.Film(bundle, name, output.Place($"{name}.webm")))
        {
            ComesLast = true,
        };

    /// <summary>Of the scene and of all that it names, and what that names in turn.</summary>
    static string FingerprintOf(Source scene, Sources sources)
    {
        List<string> files = [scene.File];
        for (var i = 0; i < files.Count; i++)
            files.AddRange([.. Quoted().Matches(File.ReadAllText(files[i]))
                .SelectMany(name => FilesOf(name.Groups[1].Value))
                .Select(file => Path.Combine(sources.Folder, file)).Except(files).Where(File.Exists)]);
        return Fingerprint.Of([.. files.Select(Fingerprint.OfFile)]);
    }

    static string[] FilesOf(string name) => name.Split('/') is ["voice", .. var list, _]
        ? [$"lines/{string.Join('/', list)}.txt", $"sounds/{name}.ogg", $"sounds/{name}.mp3", $"sounds/{name}.wav"]
        : [$"timelines/{name}.xml", $"templates/{name}.xml", $"puppets/{name}.xml", $"art/{name}.svg"];

    [GeneratedRegex("""
        "([A-Za-z][\w/.-]*)"
        """)]
    private static partial Regex Quoted();
}
