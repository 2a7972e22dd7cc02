namespace Stage;

/// <summary>Writes files so that a stop at any moment leaves the old content or the new, never half of one.</summary>
public static class SafeFile
{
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
}
