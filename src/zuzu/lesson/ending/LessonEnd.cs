using Stage;

namespace Zuzu;

/// <summary>What the screens at the end of a lesson share: where they lead, and how they speak.</summary>
internal static class LessonEnd
{
    public static GameManager Game => GameManager.Instance!;
    public static CustomWorld Lesson => (CustomWorld)Game.Worlds.Selected!;
    public static bool IsFromMainLine => ToolKit.PartShowType == LevelAbType.Common;

    /// <summary>A scene that is tried out by itself has no lesson to end.</summary>
    public static bool IsInLesson => WayOn.Part != null;

    public static CustomLevel? Summary =>
        Game.Levels.OfType<CustomLevel>().LastOrDefault(static part => part.belongToScollViewIndex == BelongToScollView.Summary);

    public static void ShowEndScreen(bool isAward)
    {
        if (!IsInLesson)
            return;
        if (isAward)
            NewOverAwarkUI.simpleShow();
        else
            NewOverUI.simpleShow();
    }

    public static void ShowContinuePanel()
    {
        if (!IsInLesson)
            return;
        if (Global.userInfo.CurrentClassType == CourseType.OldPackage)
            NewContinuePanel.simpleShow();
        else
            OverPanelUI.simpleShow();
    }

    /// <summary>Completes the part and goes on to the summary; a lesson without one ends in the menu.</summary>
    public static void ToSummary()
    {
        GameHelper.ProcessCurrentLevelComplete(toMonster: false);
        if (Summary is not { } summary)
        {
            ToMenu();
            return;
        }
        Game.Levels.Selected = summary;
        summary.Watched = true;
        ToolKit.GoTo(summary.firstscenename);
    }

    /// <summary>Goes to the menu that the child was in last.</summary>
    public static void ToMenu() => ToolKit.nextSceneName("MainPage");

    /// <summary>Goes to the home page, which opens the lesson's chapter.</summary>
    public static void ToChapter()
    {
        GlobalFunManager.isPartToWorld = true;
        ToolKit.GoTo("MainPage");
    }

    public static void Play(Level part)
    {
        Game.Levels.Selected = part;
        PreferencesFactory.Save();
        GameManager.LoadSceneWithTransitions(((CustomLevel)part).firstscenename);
    }

    /// <summary>The share of the energy that was earned; 0 where there was none to earn.</summary>
    public static float Ratio(float earned, float target) => target > 0 ? earned / target : 0;

    /// <summary>Speaks a line; waits until it has been said.</summary>
    public static Wait Say(Clip line)
    {
        AudioManager.Instance.PlayUIAudio(line);
        return Wait.For(line);
    }

    /// <inheritdoc cref="Say(Clip)"/>
    public static Wait Say(int number)
    {
        var isSaid = false;
        ToolKit.ReadNumber(number, () => isSaid = true);
        return Wait.Until(() => isSaid);
    }

    public static void Hush()
    {
        DataManager.Instance1?.StopReadNumber_New();
        AudioManager.Instance1?.StopUIAudio();
    }
}
