namespace Zuzu;

/// <content>Where the app goes next.</content>
public static partial class ToolKit
{
    /// <summary>The scene that the loading scene leads to.</summary>
    public static string loadName = "";

    /// <summary>The list that the lesson was opened from.</summary>
    public static LevelAbType PartShowType;

    /// <summary>The selected lesson was never finished.</summary>
    public static bool isWorldFirstPlay => GameManager.Instance?.Worlds.Selected is { Completed: false };
}
