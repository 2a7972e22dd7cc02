namespace Workshop;

/// <summary>The folder in which authors write, `content/` for the base bundle.</summary>
public sealed class Sources(string folder)
{
    public string Folder => folder;

    /// <summary>All files below a folder that have this ending, or all there are.</summary>
    public IEnumerable<Source> In(string kind, string ending = "")
    {
        var root = Path.Combine(folder, kind);
        if (!Directory.Exists(root))
            return [];
        return Directory.EnumerateFiles(root, "*" + ending, SearchOption.AllDirectories)
            .Where(file => !Path.GetFileName(file).StartsWith('.'))
            .Order(StringComparer.Ordinal)
            .Select(file => new Source(file, Path.GetRelativePath(root, file)[..^ending.Length].Replace('\\', '/')));
    }
}
