namespace Zuzu;

/// <summary>The course package that the child learns in: every progress key begins with it.</summary>
public static class CurrentPackage
{
    /// <summary>The class id; an older package goes by the number of its stage.</summary>
    public static int Id => IsOld ? ToolKit.GetPlayerId(Global.userInfo.StudyStage) : Global.userInfo.CurrentClassId;

    public static string Prefix => $"P{Id}.";

    /// <summary>The id can be told: an older package needs one of the three stages.</summary>
    internal static bool IsKnown => !IsOld || Global.userInfo.StudyStage is "幼升小" or "一年级" or "二年级";

    private static bool IsOld => HomeCourseDataManger.Instance.curr_class_type == CourseType.OldPackage;
}
