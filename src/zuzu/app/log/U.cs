using System.Diagnostics;

namespace Zuzu;

/// <summary>
/// Diagnostic lines of the development build; a release build writes none. Never pass a token or another secret.
/// </summary>
public static class U
{
    [Conditional("DEBUG")]
    public static void Log(object? message) => Stage.Log.Info(message);

    [Conditional("DEBUG")]
    public static void LogWarning(object? message) => Stage.Log.Warning(message);

    /// <summary>A line that catches the eye; for the log it is an ordinary one.</summary>
    [Conditional("DEBUG")]
    public static void LogError(object? message) => Stage.Log.Info($"<color=#61E3EE>{message}</color>");

    [Conditional("DEBUG")]
    public static void L(params object?[] strs) =>
        Stage.Log.Info($"{Stage.Engine.Current.Clock.Now.DateTime} ==@@==> {string.Concat(strs.Select(each => $"{each}      "))}");
}
