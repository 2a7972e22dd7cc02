using Zuzu;

namespace Start;

/// <summary>The folder of app and school, held by one running program. The system lets go of it when that ends, however it ends.</summary>
internal sealed class DataFolder : IDisposable
{
    /// <summary>A disk without room for this many bytes counts as full.</summary>
    private const int LeastRoom = 256 * 1024;

    private readonly FileStream held;

    /// <exception cref="FolderException">Another program has it, or it takes nothing.</exception>
    public DataFolder(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            held = Hold(Path.Combine(folder, "running"));
            TryWriting(Directory.CreateDirectory(Path.Combine(folder, "app")));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            held?.Dispose();
            throw new FolderException(DiskTrouble.Title, DiskTrouble.Explain(folder));
        }
    }

    public void Dispose() => held.Dispose();

    private static FileStream Hold(string file)
    {
        try
        {
            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            throw new FolderException("已经打开啦", "Zuzu 已经在运行了，\n请回到那个窗口。");
        }
    }

    private static void TryWriting(DirectoryInfo app)
    {
        var trial = Path.Combine(app.FullName, "trial");
        try
        {
            File.WriteAllBytes(trial, new byte[LeastRoom]);
        }
        finally
        {
            File.Delete(trial);
        }
        if (!OperatingSystem.IsWindows())
            app.UnixFileMode = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
    }
}
