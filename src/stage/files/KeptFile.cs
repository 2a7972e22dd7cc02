namespace Stage;

/// <summary>A text file that has to outlive stopped writes and broken disks: its last good content lies beside it.</summary>
/// <param name="path">The file.</param>
/// <param name="onlyLook">For a file of somebody else: reading leaves even a broken one as it is.</param>
public sealed class KeptFile(string path, bool onlyLook = false)
{
    private string? written;

    private string LastGood => path + ".good";
    private string Broken => path + ".broken";

    public bool Exists => File.Exists(path);

    /// <summary>
    /// Reads the content, and the last good one where it is lost, out of reach or broken: <paramref name="parse"/> gives null or throws then.
    /// What is there all the same is set aside, and the last good content takes its place.
    /// </summary>
    /// <param name="damaged">The content was broken, whatever was found in its place.</param>
    public T? Read<T>(Func<string, T?> parse, out bool damaged) where T : class
    {
        damaged = Exists;
        if (TryRead(path, parse) is { } content)
        {
            damaged = false;
            return content;
        }
        if (TryRead(LastGood, parse) is not { } last)
            return null;
        if (!onlyLook)
            File.Copy(LastGood, path);
        return last;
    }

    public T? Read<T>(Func<string, T?> parse) where T : class => Read(parse, out _);

    /// <summary>Replaces the content; one that is the same costs nothing.</summary>
    public void Write(string content)
    {
        if (Exists && content == written)
            return;
        SafeFile.Write(path, content);
        File.Delete(LastGood);
        File.Copy(path, LastGood);
        written = content;
    }

    /// <summary>Leaves nothing of it, not even what was set aside.</summary>
    public void Delete()
    {
        foreach (var file in new[] { path, LastGood, Broken }.Where(File.Exists))
            File.Delete(file);
    }

    private T? TryRead<T>(string path, Func<string, T?> parse) where T : class
    {
        if (!File.Exists(path))
            return null;
        try
        {
            if (SafeFile.ReadText(path) is { } text && parse(text) is { } content)
                return content;
        }
        catch (Exception error)
        {
            Log.Error($"{path} is broken: {error.Message}");
        }
        if (!onlyLook)
            File.Move(path, Broken, overwrite: true);
        return null;
    }
}
