using Stage;

namespace Zuzu;

/// <summary>The way into the quiz from the page that it is to lie over, and back.</summary>
public static class OxQuiz
{
    private static Action<OXRoleValue>? waiting, reporting;

    /// <summary>
    /// Begins to read the quiz, which is held back until <see cref="SceneLoad.Hold"/> is cleared; null without its bundle.
    /// </summary>
    /// <param name="back">Gets the child's result, once the quiz has gone again.</param>
    /// <param name="decided">Gets it as soon as nothing can change it, which is before the child leaves the end panel.</param>
    public static SceneLoad? Load(Action<OXRoleValue> back, string? scene = null, Action<OXRoleValue>? decided = null)
    {
        scene ??= Parkour_DataManager.Instance.gameScene_active2021;
        if (!ABManager.Instance.OpenSceneBundle(scene))
            return null;
        (waiting, reporting) = (back, decided);
        var load = Engine.Current.Scenes.LoadOver(scene);
        load.Hold = true;
        return load;
    }

    internal static void Decide(OXRoleValue result) => reporting?.Invoke(result);

    /// <summary>Takes the quiz away and hands the result over; one that was started alone ends at the home page.</summary>
    internal static void Leave(OXRoleValue result)
    {
        var (scenes, back) = (Engine.Current.Scenes, waiting);
        waiting = reporting = null;
        if (scenes.Cover == null)
            ToolKit.GoTo("MainPage");
        else
            scenes.Uncover(() => back?.Invoke(result));
    }
}
