using System.ComponentModel;
using System.Diagnostics;

namespace Workshop;

/// <summary>Ready art and fonts, fetched with npm on first use and kept in a folder.</summary>
public sealed class Packages(string folder)
{
    readonly Lock gate = new();
    readonly Dictionary<string, string> problems = [];

    /// <summary>The folder of a package. Throws in plain words if it can neither be found nor fetched.</summary>
    public string Get(Package package)
    {
        lock (gate)
        {
            var place = Path.Combine(folder, $"{package.Name}-{package.Version}".Replace('/', '-'));
            var home = Path.Combine(place, "node_modules", package.Name);
            if (Directory.Exists(home))
                return home;
            if (!problems.TryGetValue(package.Name, out var problem))
                problems[package.Name] = problem = Fetch(package, place);
            return problem == "" ? home : throw new ContentError(problem);
        }
    }

    static string Fetch(Package package, string place)
    {
        Directory.CreateDirectory(place);
        var start = new ProcessStartInfo(OperatingSystem.IsWindows() ? "npm.cmd" : "npm")
        {
            ArgumentList =
            {
                "install", $"{package.Name}@{package.Version}", "--prefix", place,
                "--ignore-scripts", "--no-audit", "--no-fund", "--no-package-lock", "--loglevel=error"
            },
            RedirectStandardOutput = true,
            RedirectStandardError = true
        };
        try
        {
            using var npm = Process.Start(start)!;
            npm.OutputDataReceived += (_, _) => { };
            npm.BeginOutputReadLine();
            var words = npm.StandardError.ReadToEnd();
            npm.WaitForExit();
            return npm.ExitCode == 0 ? "" : $"{package.Name} could not be fetched. Is there a network? npm says: {words.Trim()}";
        }
        catch (Win32Exception)
        {
            return $"{package.Name} could not be fetched, because npm is not installed";
        }
    }
}
