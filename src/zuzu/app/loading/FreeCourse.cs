namespace Zuzu;

/// <summary>Tells the school, and counts once, how a child gets on in the free course.</summary>
internal static class FreeCourse
{
    /// <summary>The class id by which its lessons are stored.</summary>
    public const int Id = 50;

    /// <summary>One of the first two lessons was opened.</summary>
    public static void Count(int lesson)
    {
        if (Global.userInfo.CurrentClassId == Id && lesson == 2)
            DataManager.Instance.is_learn_two();
        if (EventOf("KCXX", lesson) is not { } name || ZuzuApp.Preferences.Int(name) != 0)
            return;
        ZuzuApp.Preferences.Set(name, 1);
        ToolKit.UM_Event(name);
    }

    /// <summary>The page of one of the first two lessons was opened.</summary>
    public static void CountPage(int lesson)
    {
        if (EventOf("XXBH", lesson) is not { } name || PreferencesFactory.GetInt(name) != 0)
            return;
        PreferencesFactory.SetInt(name, 1);
        ToolKit.UM_Event(name);
    }

    /// <summary>The first part of a lesson was opened from its page; only the first time counts.</summary>
    public static void CountLearning()
    {
        foreach (var name in new[] { "mianfeike_AI_1", "mianfeike_AI_2" })
            if (PreferencesFactory.GetBool(name, true))
            {
                PreferencesFactory.SetBool(name, false);
                ToolKit.UM_Event(name);
            }
    }

    private static string? EventOf(string what, int lesson)
    {
        var stage = Global.userInfo.StudyStage switch { "一年级" => "YNJ", "幼升小" => "YSX", "二年级" => "ENJ", _ => "" };
        return Global.userInfo.CurrentClassId == Id && lesson is 1 or 2 && stage != "" ? $"{what}_{stage}_{Id}_{lesson}" : null;
    }
}
