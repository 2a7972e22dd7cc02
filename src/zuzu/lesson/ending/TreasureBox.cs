using Stage;

namespace Zuzu;

/// <summary>Lies hidden in the scene where a lesson's parts end; shown, it makes way for the end screen.</summary>
public sealed class TreasureBox : Component
{
    protected override void OnCreated()
    {
        Object.Visible = false;
        var isAward = Global.userInfo.CurrentClassType == CourseType.OldPackage
            || HomeCourseDataManger.Instance.curr_class_type == CourseType.Unscheduled;
        LessonEnd.ShowEndScreen(isAward);
        if (!isAward)
            U.Log("新版弹窗");
    }
}
