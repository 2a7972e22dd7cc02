using System.Text.RegularExpressions;

namespace Workshop;

/// <summary>Films the scenes in "scenes/films/", each for as long as its timeline runs.</summary>
/// <param name="bundle">The folder in which the pictures, figures and voices of the scenes have been made.</param>
public sealed partial class FilmStep(string bundle) : IStep
{
    public IEnumerable<Job> Plan(Sources sources) =>
        from scene in sources.In("scenes/films", ".xml")
        let name = $"films/{scene.Name}"
        select new Job(name, Fingerprint.Of(), output => Studio.Film(bundle, name, output.Place($"{name}.webm")))
        {
            Uses = () => FilesOf($"scenes/{name}.xml"),
        };

    /// <summary>The scene and all that it names, what that names in turn, and the fonts.</summary>
    List<string> FilesOf(string scene)
    {
        List<string> files = [scene];
        for (var i = 0; i < files.Count; i++)
            if (files[i].EndsWith(".xml") && Path.Combine(bundle, files[i]) is var file && File.Exists(file))
                files.AddRange([.. Quoted().Matches(File.ReadAllText(file)).SelectMany(name => FilesNamed(name.Groups[1].Value)).Except(files)]);
        return [.. files, .. new Sources(bundle).In("fonts").Select(font => $"fonts/{font.Name}")];
    }

    static string[] FilesNamed(string name) =>
        [$"timelines/{name}.xml", $"templates/{name}.xml", $"puppets/{name}.xml", $"pictures/{name}.png", $"sounds/{name}.ogg"];

    [GeneratedRegex("""
        "([A-Za-z][\w/.-]*)"
        """)]
    private static partial Regex Quoted();
}
