namespace Zuzu;

/// <summary>Tells the school, and counts once, when a child opens the first two lessons of the free course.</summary>
internal static class FreeCourse
{
    private const int Id = 50;

    public static void Count(int lesson)
    {
        if (Global.userInfo.CurrentClassId != Id || lesson is not (1 or 2))
            return;
        if (lesson == 2)
            DataManager.Instance.is_learn_two();
        var stage = Global.userInfo.StudyStage switch { "一年级" => "YNJ", "幼升小" => "YSX", "二年级" => "ENJ", _ => "" };
        var name = $"KCXX_{stage}_{Id}_{lesson}";
        if (stage == "" || ZuzuApp.Preferences.Int(name) != 0)
            return;
        ZuzuApp.Preferences.Set(name, 1);
        ToolKit.UM_Event(name);
    }
}
