namespace Zuzu;

/// <summary>The course package that the child learns in: every progress key begins with it.</summary>
public static class CurrentPackage
{
    /// <summary>The class id; an older package goes by the number of its stage.</summary>
    public static int Id => Course.curr_class_type == CourseType.OldPackage
        ? ToolKit.GetPlayerId(Course.CurrentStage) : Global.userInfo.CurrentClassId;

    public static string Prefix => $"P{Id}.";

    private static HomeCourseDataManger Course => HomeCourseDataManger.Instance;
}
