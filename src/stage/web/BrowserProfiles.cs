using System.Diagnostics;

namespace Stage;

/// <summary>The browsers' throw-away folders. Each bears the number of its program, so that a killed one's can be told.</summary>
internal static class BrowserProfiles
{
    private const string Mark = "stage-browser-";

    public static string Make() => Directory.CreateTempSubdirectory($"{Mark}{Environment.ProcessId}-").FullName;

    /// <summary>Deletes those whose program is gone.</summary>
    public static void Sweep()
    {
        foreach (var folder in Directory.GetDirectories(Path.GetTempPath(), $"{Mark}*"))
            if (int.TryParse(Path.GetFileName(folder)[Mark.Length..].Split('-')[0], out var program) && IsGone(program))
                Delete(folder);
    }

    public static void Delete(string folder)
    {
        try
        {
            Directory.Delete(folder, recursive: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Info($"a browser's profile stays for now: {error.Message}");
        }
    }

    private static bool IsGone(int program)
    {
        try
        {
            Process.GetProcessById(program).Dispose();
            return false;
        }
        catch (ArgumentException)
        {
            return true;
        }
    }
}
