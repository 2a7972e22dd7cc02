using Stage;

namespace Zuzu;

/// <summary>Congratulates a child on a course that it has just got, or invites it into the runner park.</summary>
public sealed class GetClassTip : Component
{
    /// <summary>The sort of customer whose course is the park.</summary>
    private const int Runner = 5;

    [Child("Shade")] private Picture shade = null!;
    [Child("Text")] private Label text = null!;
    [Child("Button")] private Button go = null!;
    [Child("Button_Close")] private Button close = null!;

    public void CloseTip()
    {
        shade.Opacity = 0;
        Get<Overlay>()!.Close(Object, 1, static () => HomeNotice.End("新获得课程提醒"));
    }

    protected override void OnFirstFrame()
    {
        var courses = HomeCourseDataManger.Instance;
        close.Clicked.Add(CloseTip);
        go.Clicked.Add(courses.user_type == Runner ? GoToPark : CloseTip);
        var voice = courses.user_type switch
        {
            4 => "audio3",
            3 => "audio2",
            2 => Global.userInfo.StudyStage == "一年级" ? "audio1" : "audio0",
            _ => null,
        };
        if (voice == null)
            return;
        text.Text = $"你已成功获得{courses.curr_lessons_info?.Text("name")}";
        Object.Find(voice)!.Visible = true;
    }

    private static void GoToPark()
    {
        ToolKit.GoTo("LC_Hall");
        ToolKit.UM_Event("LC_Game");
        HomeVisits.Count++;
        PreferencesFactory.UploadData(null);
    }
}
