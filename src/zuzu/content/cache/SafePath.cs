namespace Zuzu;

/// <summary>Where files lie whose names come from a server or from other users: always below a folder of ours.</summary>
public static class SafePath
{
    private const string Forbidden = "<>:\"|?*\\";

    /// <summary>The file for a path below a folder, the same on every system; null when it would lie anywhere else.</summary>
    public static string? Below(string folder, string path)
    {
        var steps = path.Split('/', StringSplitOptions.RemoveEmptyEntries);
        if (steps.Length == 0 || steps.Any(step => step.Trim(' ', '.') == ""))
            return null;
        return Path.Combine([folder, .. steps.Select(Clean)]);
    }

    /// <summary>
    /// The file for a path below the app's data folder, also one that begins with "/"; one that leads out is refused.
    /// </summary>
    public static string InData(string path) =>
        Below(ZuzuApp.Settings.DataFolder, path) ?? throw new ArgumentException($"'{path}' does not lie in the data folder");

    /// <summary>The same for a file that is to be written: its folder has to be there.</summary>
    internal static string InDataFolderThatIsThere(string path)
    {
        var file = InData(path);
        return Directory.Exists(Path.GetDirectoryName(file))
            ? file
            : throw new DirectoryNotFoundException($"there is no folder for '{path}'");
    }

    private static string Clean(string name) =>
        string.Concat(name.Select(letter => Forbidden.Contains(letter) || char.IsControl(letter) ? '_' : letter));
}
