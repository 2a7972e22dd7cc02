using Zuzu;

namespace Tests.Zuzu.GameKit;

/// <summary>Lessons in a list show the same progress as when they are open.</summary>
public class WorldDataToolTest : KitTest
{
    private const int Challenge = 1;
    private const int Id = 1011;

    [Fact]
    public void What_was_reached_in_the_open_lesson_is_seen_from_outside()
    {
        var lesson = Know(Lesson(11, Part(1), Part(2, scoretarget: 0), Part(3, Challenge)));
        Assert.False(WorldDataTool.WorldIsWatch(Id, 11));
        Assert.False(WorldDataTool.WorldIsrealComplete(Id, 11));

        var world = Open(lesson);
        Solve(PartOf(world, 1101));
        Solve(PartOf(world, 1103));
        world.IsUnlocked = world.ReportShare = true;
        (world.ImTeacherEnergy, world.LearnBookEnergy, world.MyVoice) = (4, 5, "v.wav");
        world.UpdatePreferences();

        Assert.True(WorldDataTool.WorldIsWatch(Id, 11));
        Assert.True(WorldDataTool.WorldIsrealComplete(Id, 11));
        Assert.Equal((3, 3), (WorldDataTool.GetLeveHS(1101), WorldDataTool.GetLeveHSSum(Id, 11)));
        Assert.Equal((true, true, true, true), (world.Completed, WorldDataTool.GetWorldIsU(11), WorldDataTool.GetWorldReportShare(11), WorldDataTool.WorldIsHaveVoice(11)));
        Assert.Equal((4, 5), (WorldDataTool.GetWorldTeacherEnergy(11), WorldDataTool.GetWorldLearnBookEnergy(11)));
    }

    [Theory]
    [InlineData(1, true, 1, false)]
    [InlineData(3, false, 10, false)]
    [InlineData(-3, true, 10, false)]
    public void Courses_without_challenges_count_their_exercises(int classType, bool complete, int points, bool watched)
    {
        Know(Lesson(11, Part(1), Part(2, Challenge), Part(3, Challenge)));
        HomeCourseDataManger.Instance.curr_class_type = classType;
        ToolKit.PartShowType = LevelAbType.Monster;
        PreferencesFactory.SetInt("P57.L1101.HS", 1);
        PreferencesFactory.SetInt("P57.L1102.HS", 10);

        Assert.Equal((complete, points, watched),
            (WorldDataTool.WorldIsrealComplete(Id, 11), WorldDataTool.GetLeveHSSum(Id, 11), WorldDataTool.WorldIsWatch(Id, 11)));
    }

    [Fact]
    public void Testers_finish_a_lesson_at_once()
    {
        var lesson = Know(Lesson(11, Part(1, scoretarget: 0), Part(2)));

        WorldDataTool.SetLeveHSSum(Id, 11);

        Assert.True(Open(lesson).WorldIsRealComplete());
        Assert.Equal((31, 1), (PreferencesFactory.GetInt("P57.L1102.SW"), PreferencesFactory.GetInt("P57.W11.Watched")));
    }

    private static WorldInfo Know(WorldInfo lesson)
    {
        DataManager.Instance.SaveCourseSetting(JsonData.Parse($"[{lesson.worldData.ToJson()}]")!);
        return lesson;
    }
}
