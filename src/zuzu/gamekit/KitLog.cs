namespace Zuzu;

/// <summary>What the kit has to say about the scenes that are built from it, as far as the game manager wants to hear it.</summary>
public static class KitLog
{
    public enum DebugLevelType
    {
        None = 0,
        Error = 1,
        Warning = 2,
    }

    public static DebugLevelType DebugLevel { get; set; } = DebugLevelType.Warning;

    public static void Warning(string message)
    {
        if (DebugLevel >= DebugLevelType.Warning)
            U.LogWarning(message);
    }

    public static void Error(string message)
    {
        if (DebugLevel >= DebugLevelType.Error)
            U.LogError(message);
    }

    /// <summary>True only the first time: for a mistake that shows in every frame.</summary>
    internal static bool IsNews(ref bool told) => !told && (told = true);
}
