using Stage;

namespace Zuzu;

/// <summary>Lies hidden in the scene where a lesson's parts end; shown, it makes way for the end screen.</summary>
public sealed class TreasureBox : Component
{
    protected override void OnCreated()
    {
        Object.Visible = false;
        var isAward = HomeCourseDataManger.Instance.EndsWithAward;
        LessonEnd.ShowEndScreen(isAward);
        if (!isAward)
            U.Log("新版弹窗");
    }
}
