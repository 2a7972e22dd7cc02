using System.Diagnostics;
using System.Text;

namespace Zuzu;

/// <summary>Diagnostic lines of the development build; a release build writes none. Never pass a token or another secret.</summary>
public static class U
{
    /// <summary>Where the lines go.</summary>
    public static Action<string> Write { get; set; } = Console.WriteLine;

    [Conditional("DEBUG")]
    public static void Log(object? message) => Write($"{message}");

    [Conditional("DEBUG")]
    public static void LogWarning(object? message) => Write($"warning: {message}");

    [Conditional("DEBUG")]
    public static void LogError(object? message) => Write($"<color=#61E3EE>{message}</color>");

    [Conditional("DEBUG")]
    public static void L(params object?[] strs)
    {
        var line = new StringBuilder($"{DateTime.Now} ==@@==> ");
        foreach (var each in strs)
            line.Append(each).Append("      ");
        Write(line.ToString());
    }
}
