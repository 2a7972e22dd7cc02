namespace Zuzu;

/// <summary>The pictures and sounds that came from the servers; what is missing is fetched again. For any thread.</summary>
public static class MediaCache
{
    private static IEnumerable<FileInfo> Files => new[] { ABManager.PictureFolder, ABManager.SoundFolder }
        .Where(Directory.Exists)
        .SelectMany(static folder => new DirectoryInfo(folder).GetFiles("*", SearchOption.AllDirectories));

    /// <summary>In bytes.</summary>
    public static long Measure() => Files.Sum(static file => file.Exists ? file.Length : 0);

    /// <summary>Removes all files, or those with a text in their name; tells how many bytes are left.</summary>
    public static long Clear(string named = "")
    {
        foreach (var file in Files.Where(file => file.Name.Contains(named, StringComparison.Ordinal)))
            file.Delete();
        return Measure();
    }
}
