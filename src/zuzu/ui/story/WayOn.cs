using Stage;

namespace Zuzu;

/// <summary>Where a story leads when it is over. One that is tried out by itself has no part to complete.</summary>
internal static class WayOn
{
    public static Level? Part => GameManager.Instance?.Levels.Selected;

    /// <summary>The app was begun with this scene, and has not had its start.</summary>
    private static bool IsByItself => GameManager.Instance == null;

    public static void Complete()
    {
        if (Part != null)
            GameHelper.ProcessCurrentLevelComplete(toMonster: false);
    }

    public static void ToNextPart(bool toMonster = false)
    {
        if (Part != null)
            ToolKit.nextSceneWithLevelComplete(isLevelComplete: true, toMonster);
    }

    public static void To(string scene)
    {
        if (IsByItself)
            Engine.Current.Scenes.Load(scene);
        else
            ToolKit.GoTo(scene);
    }

    public static void Home() => To(IsByItself ? "LoadingPage" : "MainPage");

    public static void CompleteAndGoHome()
    {
        Complete();
        Home();
    }
}
