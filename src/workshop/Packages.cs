namespace Workshop;

/// <summary>Ready art and fonts, fetched with npm on first use and kept in a folder.</summary>
public sealed class Packages(string folder)
{
    static readonly Tool npm = new(OperatingSystem.IsWindows() ? "npm.cmd" : "npm", "npm");

    readonly Lock gate = new();
    readonly Dictionary<string, string> problems = [];

    /// <summary>The folder of a package. Throws in plain words if it can neither be found nor fetched.</summary>
    public string Get(Package package)
    {
        lock (gate)
        {
            var place = Path.Combine(folder, $"{package.Name}-{package.Version}".Replace('/', '-'));
            var home = Path.Combine(place, "node_modules", package.Name);
            if (Directory.Exists(home) && !Files.AreLost(place))
                return home;
            if (!problems.TryGetValue(package.Name, out var problem))
                problems[package.Name] = problem = Fetch(package, place);
            return problem == "" ? home : throw new ContentError(problem);
        }
    }

    static string Fetch(Package package, string place)
    {
        // a package that has come only in part is not taken for a whole one
        var coming = place + ".coming";
        try
        {
            npm.Run(["install", $"{package.Name}@{package.Version}", "--prefix", Directory.CreateDirectory(coming).FullName,
                "--ignore-scripts", "--no-audit", "--no-fund", "--no-package-lock", "--loglevel=error"]);
            if (Directory.Exists(place))
                Directory.Delete(place, recursive: true);
            Directory.Move(coming, place);
            return "";
        }
        catch (MissingTool)
        {
            return $"{package.Name} could not be fetched, because npm is not installed";
        }
        catch (ContentError problem)
        {
            return $"{package.Name} could not be fetched. Is there a network? {problem.Message}";
        }
    }
}
