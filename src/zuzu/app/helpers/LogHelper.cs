namespace Zuzu;

/// <summary>Diagnostic lines that are also kept in a file.</summary>
public static class LogHelper
{
    public static string path = Path.Combine(ZuzuApp.Settings.DataFolder, "LogFile.txt");
    public static bool EnableLog = true;
    public static bool isWriteLog = true;

    private static readonly Lock OneWriter = new();

    public static void Log(object message) => Write($"{message}", EnableLog);

    public static void LogWarning(object message) => Write($"warning: {message}", EnableLog);

    public static void LogError(object message) => Write($"error: {message}", EnableLog);

    /// <summary>Shown even while <see cref="EnableLog"/> is off.</summary>
    public static void Exception(Exception exception) => Write($"{exception}", true);

    /// <summary>Adds a line to the file. Any thread may call this.</summary>
    public static void WriteLog(object str)
    {
        lock (OneWriter)
            File.AppendAllText(path, $"{str}\n");
    }

    private static void Write(string line, bool isShown)
    {
        if (isShown)
            Console.Error.WriteLine(line);
        if (isWriteLog)
            WriteLog(line);
    }
}
