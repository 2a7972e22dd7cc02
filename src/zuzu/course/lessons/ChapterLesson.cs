namespace Zuzu;

/// <summary>A lesson as it stands in a chapter, with the energy that it gives.</summary>
/// <param name="Info">What the server says about it.</param>
/// <param name="Index">Its place in the chapter, from 0.</param>
/// <param name="Number">Its number in the course, which its progress is stored under.</param>
internal sealed partial record ChapterLesson(WorldInfo Info, int Index, int Number)
{
    private const string IsChallenge = "1";

    public int World => Info.worldData.Int("id");

    /// <summary>The energy of the parts that are shown: exercises, or challenges.</summary>
    public int Target => (Info.levelsData?.Items ?? [])
        .Where(static part => part.Text("leveltype") == IsChallenge == (ToolKit.PartShowType == LevelAbType.Monster))
        .Sum(static part => part.Int("scoretarget"));

    /// <summary>What the child has earned: with its exercises, by explaining the lesson, and with its book.</summary>
    public int Earned => WorldDataTool.GetLeveHSSum(World, Number)
        + WorldDataTool.GetWorldTeacherEnergy(Number) + WorldDataTool.GetWorldLearnBookEnergy(Number);

    public bool IsReportShared => WorldDataTool.GetWorldReportShare(Number);

    /// <summary>There is a report, or every part was solved on this device.</summary>
    public bool IsLearned => WasLearned(World, Number);

    private static HomeCourseDataManger Course => HomeCourseDataManger.Instance;

    /// <summary>It is the first of its course, or the one before it is learned. Older packages go by reports alone, and testers need no turn there.</summary>
    private bool HasItsTurn => Course.curr_class_type == CourseType.OldPackage
        ? !Global.IsGm() && (Course.GetIndexByWorldId(Number) == 1 || Course.GetWorld_IsStudy(Number - 1)
            || Course.GetWorld_IsStudy(Course.GetLastZX(Number)))
        : Number == 1 || Course.GetWorld_IsStudy(Course.GetLastZX(World)) || WorldDataTool.GetWorldIsComplete(Number - 1);

    private static bool WasLearned(int world, int number) => Course.GetWorld_IsStudy(world) || WorldDataTool.GetWorldIsComplete(number);

    public void UnlockInTurn()
    {
        if (!WorldDataTool.GetWorldIsU(Number) && HasItsTurn)
            WorldDataTool.SetWorldIsU(Number, true);
    }

    /// <summary>Notes what its card would: that it is open, and that it is complete. The next lesson goes by that.</summary>
    public void NoteProgress()
    {
        UnlockInTurn();
        if (WorldDataTool.GetWorldIsU(Number) && !IsTest)
            WorldDataTool.WorldIsrealComplete(World, Number);
    }
}
