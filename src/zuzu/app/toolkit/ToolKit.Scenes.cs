using Stage;

namespace Zuzu;

/// <content>Where the app goes next, always through the small scene "loading".</content>
public static partial class ToolKit
{
    /// <summary>The scene that the loading scene leads to.</summary>
    public static string loadName = "";

    /// <summary>A part may lead on to the next one; once for each time that the loading scene ran.</summary>
    public static bool nextScene_bo = true;

    /// <summary>The list that the lesson was opened from.</summary>
    public static LevelAbType PartShowType;

    /// <summary>The lesson whose parts page was open; -1 for none.</summary>
    public static int worldIndex = -1;

    /// <summary>The step that the demonstration with RuVu has reached.</summary>
    public static int state;

    /// <summary>The selected lesson was never finished.</summary>
    public static bool isWorldFirstPlay => GameManager.Instance?.Worlds.Selected is { Completed: false };

    /// <summary>Goes to a scene; "MainPage" stands for the menu that the child was in last.</summary>
    public static void nextSceneName(string name) => GoTo(name == "MainPage" ? Global.setting.lastMenuSceneName : name);

    /// <summary>Goes on after a part: to the next part, to the menu at the end of the lesson, or to the panel after its last challenge.</summary>
    public static void nextSceneWithLevelComplete(bool isLevelComplete, bool toMonster)
    {
        if (!nextScene_bo)
            return;
        nextScene_bo = false;
        var parts = GameManager.Instance!.Levels;
        var current = (CustomLevel)parts.Selected!;
        var next = parts.GetNextItem() as CustomLevel;
        if (!current.ismonster)
            GameHelper.ProcessCurrentLevelComplete(toMonster);
        if (current.ismonster && next is not { ismonster: true })
            LessonEnd.ShowContinuePanel();
        else
            GoOnWith(next, current.nextscenename);
    }

    /// <summary>Goes on after a challenge: past the other challenges, to the next ordinary part.</summary>
    public static void nextSceneOverMonsterHouse()
    {
        var parts = GameManager.Instance!.Levels;
        var current = (CustomLevel)parts.Selected!;
        var scene = isWorldFirstPlay || worldIndex == -1 ? current.NextSceneNameOverMonsterHouse : "MainParts";
        var next = parts.SkipWhile(part => part != current).Skip(1).OfType<CustomLevel>().FirstOrDefault(part => !part.ismonster);
        GameHelper.ProcessCurrentLevelComplete(toMonster: false);
        GoOnWith(next, scene);
    }

    /// <summary>Selects the next part and goes to a scene of the caller's choice.</summary>
    public static void nextSceneWithLevelCompleteAndOtherScene(string Name) => GoOnWith(GameManager.Instance!.Levels.GetNextItem() as CustomLevel, Name);

    /// <summary>Goes on with a part; a lesson that has none left ends where the child chose it.</summary>
    private static void GoOnWith(CustomLevel? part, string scene)
    {
        if (part == null)
        {
            GoTo(Global.setting.lastMenuSceneName == "MonsterHouse" ? "MonsterHouse" : "MainPage");
            return;
        }
        GameManager.Instance!.Levels.Selected = part;
        part.Watched = true;
        PreferencesFactory.Save();
        GoTo(scene);
    }

    /// <summary>Goes to just this scene.</summary>
    internal static void GoTo(string scene)
    {
        loadName = scene;
        Engine.Current.Scenes.Load("loading");
    }
}
