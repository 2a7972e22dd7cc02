namespace Zuzu;

/// <summary>Where a story leads when it is over. One that is tried out by itself has no part to complete.</summary>
internal static class WayOn
{
    public static Level? Part => GameManager.Instance?.Levels.Selected;

    public static void Complete()
    {
        if (Part != null)
            GameHelper.ProcessCurrentLevelComplete(false);
    }

    public static void ToNextPart(bool toMonster = false)
    {
        if (Part != null)
            ToolKit.nextSceneWithLevelComplete(true, toMonster);
    }

    public static void Home() => ToolKit.GoTo("MainPage");

    public static void CompleteAndGoHome()
    {
        Complete();
        Home();
    }
}
