using Stage;

namespace Zuzu;

/// <summary>Ends a lesson as <see cref="TreasureBox"/> does, but the second grade's free course gets the award too.</summary>
public sealed class SharePager : Component, IEndPanel
{
    protected override void OnShown()
    {
        Object.Visible = false;
        var type = HomeCourseDataManger.Instance.curr_class_type;
        LessonEnd.ShowEndScreen(type is CourseType.OldPackage or CourseType.Unscheduled
            || (type == CourseType.Free && Global.userInfo.FirstStudyStage == "二年级"));
    }
}
