using System.Diagnostics;

namespace Stage;

/// <summary>
/// The program's one log: on the console, and for whoever listens to <see cref="Engine.Logged"/>. Any thread may write.
/// </summary>
/// <remarks>A context is what the line is about; it is named behind the text.</remarks>
public static class Log
{
    public static void Info(object? message, object? context = null) => Write(LogLevel.Info, message, context);

    public static void Warning(object? message, object? context = null) => Write(LogLevel.Warning, message, context);

    public static void Error(object? message, object? context = null) => Write(LogLevel.Error, message, context);

    public static void Exception(Exception error, object? context = null)
    {
        Print(Console.Error, context == null ? $"{error}" : $"{context}: {error}");
        Tell(LogLevel.Exception, Line($"{error.GetType().Name}: {error.Message}", context), error.StackTrace ?? "");
    }

    /// <summary>A line for the console alone.</summary>
    public static void Print(string line) => Print(Console.Out, line);

    private static void Write(LogLevel level, object? message, object? context)
    {
        var text = Line(message, context);
        Print(level == LogLevel.Info ? Console.Out : Console.Error, level == LogLevel.Warning ? $"warning: {text}" : text);
        Tell(level, text, null);
    }

    private static void Print(TextWriter console, string line)
    {
        try
        {
            console.WriteLine(line);
        }
        catch (IOException)
        {
            // its terminal was closed, or the disk is full: the app goes on without this line
        }
    }

    private static string Line(object? message, object? context) => context == null ? $"{message}" : $"{message} ({context})";

    /// <summary>Walking the stack is slow, so it is done only when somebody listens.</summary>
    private static void Tell(LogLevel level, string text, string? stack)
    {
        if (Engine.Current is not { Logged.HasHandlers: true } engine)
            return;
        var entry = new LogEntry(level, text, stack ?? $"{new StackTrace(skipFrames: 2)}");
        engine.Post(() => engine.Logged.Raise(entry));
    }
}
