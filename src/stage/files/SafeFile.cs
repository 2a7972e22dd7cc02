namespace Stage;

/// <summary>Writes files so that a stop at any moment leaves the old content or the new, never half of one, and reads them with patience.</summary>
public static class SafeFile
{
    private const int FirstPause = 10, LastPause = 160;

    /// <summary>What a file holds; null when it is not there, or when the disk does not give it: that says nothing of what is in it.</summary>
    /// <remarks>What another program holds is free again in a moment, so a refusal is not believed at once.</remarks>
    public static byte[]? Read(string path) => Read(path, File.ReadAllBytes);

    /// <inheritdoc cref="Read(string)"/>
    public static string? ReadText(string path) => Read(path, File.ReadAllText);

    public static void Write(string path, byte[] content) => Write(path, stream => stream.Write(content));

    public static void Write(string path, string content) => Write(path, System.Text.Encoding.UTF8.GetBytes(content));

    /// <summary>Replaces the file by what the action writes; if that fails, the old content stays.</summary>
    public static void Write(string path, Action<Stream> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var fresh = path + ".new";
        using (var stream = new FileStream(fresh, FileMode.Create, FileAccess.Write, FileShare.None))
            write(stream);
        Finish(fresh, path);
    }

    /// <summary>Gives a written file its name, once all of it has reached the disk.</summary>
    public static void Finish(string written, string path)
    {
        using (var stream = new FileStream(written, FileMode.Open, FileAccess.Write, FileShare.None))
            stream.Flush(flushToDisk: true);
        File.Move(written, path, overwrite: true);
    }

    private static T? Read<T>(string path, Func<string, T> read) where T : class
    {
        for (var pause = FirstPause; File.Exists(path); pause *= 2)
            try
            {
                return read(path);
            }
            catch (IOException) when (pause <= LastPause)
            {
                Thread.Sleep(pause);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error($"{path} cannot be read: {error.Message}");
                return null;
            }
        return null;
    }
}
