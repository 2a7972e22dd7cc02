namespace Zuzu;

/// <summary>What the two kinds of pages of a lesson have in common.</summary>
internal static class LessonPage
{
    /// <summary>The child came from the monster house.</summary>
    public static bool IsChallenge => ToolKit.PartShowType == LevelAbType.Monster;

    public static string ChallengeTitle => $"第{Global.setting.MonsterIndex + 1}节  挑战学习";

    /// <summary>What the exercises of a lesson, or its challenges, can give and have given.</summary>
    public static (int All, int Now) Energy(World lesson, bool ofChallenges)
    {
        var (all, now) = ofChallenges
            ? (lesson.LevelMonsterScoreTargetCountTotal(), lesson.LevelMonsterScoreCountTotal())
            : (lesson.LevelScoreTargetCountTotal(), lesson.LevelScoreCountTotal());
        return (all, Math.Min(all, now));
    }

    /// <summary>The home page shows the chapter again, in courses that have chapters.</summary>
    public static void Leave(bool toMonsterHouse)
    {
        GameSounds.Tap();
        GlobalFunManager.isPartToWorld |= HomeCourseDataManger.Instance.curr_class_type != CourseType.TrialClass;
        GameManager.LoadSceneWithTransitions(toMonsterHouse ? "MonsterHouse" : "MainPage");
    }

    /// <summary>Opens the gifts over the page, whose mascot falls silent.</summary>
    public static void ShowGifts()
    {
        AudioManager.Instance.StopUIAudio();
        ExChangeUI.simpleShow();
    }

    /// <summary>Unlocks a lesson's door in the monster house, and goes there.</summary>
    public static void ToChallengeOf(CustomWorld lesson)
    {
        var entry = $"u_{lesson.number}|";
        Global.setting.lastMonsterWorld = lesson.number;
        if (!Global.userInfo.UnlockMonster.Contains(entry))
            Global.userInfo.UnlockMonster += entry;
        Global.setting.isStayMonsterHouse = Global.setting.isStayMainParts = true;
        ToolKit.GoTo("MonsterHouse");
    }
}
