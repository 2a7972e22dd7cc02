namespace Zuzu;

/// <summary>Diagnostic lines that are also kept in a file. A context is what the line is about.</summary>
public static class LogHelper
{
    public static string path = Path.Combine(ZuzuApp.Settings.DataFolder, "LogFile.txt");
    public static bool EnableLog = true;
    public static bool isWriteLog = true;

    private static readonly Lock OneWriter = new();

    public static void Log(object message, object? context = null) => Write(Stage.Log.Info, message, context);

    public static void LogWarning(object message, object? context = null) => Write(Stage.Log.Warning, message, context);

    public static void LogError(object message, object? context = null) => Write(Stage.Log.Error, message, context);

    /// <summary>Logged even while <see cref="EnableLog"/> is off.</summary>
    public static void Exception(Exception exception, object? context = null)
    {
        Stage.Log.Exception(exception, context);
        if (isWriteLog)
            WriteLog(exception);
    }

    /// <summary>Adds a line to the file. Any thread may call this.</summary>
    public static void WriteLog(object str)
    {
        lock (OneWriter)
            File.AppendAllText(path, $"{str}\n");
    }

    private static void Write(Action<object, object?> level, object message, object? context)
    {
        if (EnableLog)
            level(message, context);
        if (isWriteLog)
            WriteLog(message);
    }
}
