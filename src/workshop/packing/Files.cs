namespace Workshop;

/// <summary>Writes files that a running school may be reading.</summary>
static class Files
{
    /// <summary>Puts a finished file in its place, unless it is there already.</summary>
    public static void Put(string file, byte[] contents)
    {
        if (File.Exists(file) && File.ReadAllBytes(file).AsSpan().SequenceEqual(contents))
            return;
        Put(file, stream => stream.Write(contents));
    }

    public static void Put(string file, Action<Stream> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var unfinished = file + ".new";
        using (var stream = File.Create(unfinished))
            write(stream);
        File.Move(unfinished, file, overwrite: true);
    }

    /// <summary>Removes every file of a folder that is not named.</summary>
    public static void Keep(string folder, IReadOnlySet<string> names)
    {
        if (!Directory.Exists(folder))
            return;
        foreach (var file in Directory.EnumerateFiles(folder).Where(file => !names.Contains(Path.GetFileName(file))).ToList())
            File.Delete(file);
    }
}
