using Stage;

namespace Zuzu;

/// <summary>The way into the quiz from the page that it is to lie over, and back.</summary>
public static class OxQuiz
{
    private static Action<OXRoleValue>? waiting;

    /// <summary>
    /// Begins to read the quiz, which is held back until <see cref="SceneLoad.Hold"/> is cleared; null without its bundle.
    /// </summary>
    /// <param name="back">Gets the child's result, once the quiz has gone again.</param>
    public static SceneLoad? Load(Action<OXRoleValue> back, string? scene = null)
    {
        scene ??= Parkour_DataManager.Instance.gameScene_active2021;
        if (!ABManager.Instance.OpenSceneBundle(scene))
            return null;
        waiting = back;
        var load = Engine.Current.Scenes.LoadOver(scene);
        load.Hold = true;
        return load;
    }

    /// <summary>Takes the quiz away and hands the result over; one that was started alone ends at the home page.</summary>
    internal static void Leave(OXRoleValue result)
    {
        var (scenes, back) = (Engine.Current.Scenes, waiting);
        waiting = null;
        if (scenes.Cover == null)
            ToolKit.GoTo("MainPage");
        else
            scenes.Uncover(() => back?.Invoke(result));
    }
}
