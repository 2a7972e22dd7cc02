using Stage;

namespace Workshop;

/// <summary>Writes files that a running school may be reading.</summary>
static class Files
{
    /// <summary>Puts a finished file in its place, unless it is there already.</summary>
    public static void Put(string file, byte[] contents)
    {
        if (File.Exists(file) && File.ReadAllBytes(file).AsSpan().SequenceEqual(contents))
            return;
        SafeFile.Write(file, contents);
    }

    /// <summary>Whether a power cut has taken something of a folder: it leaves empty files.</summary>
    public static bool AreLost(string folder) =>
        new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories).Any(static file => file.Length == 0);

    /// <summary>Removes every file of a folder that is not named.</summary>
    public static void Keep(string folder, IReadOnlySet<string> names)
    {
        if (!Directory.Exists(folder))
            return;
        foreach (var file in Directory.EnumerateFiles(folder).Where(file => !names.Contains(Path.GetFileName(file))).ToList())
            File.Delete(file);
    }
}
