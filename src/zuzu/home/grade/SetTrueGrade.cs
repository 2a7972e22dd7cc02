using Stage;

namespace Zuzu;

/// <summary>Asks a new child for its grade, which decides the course that it begins with.</summary>
public sealed class SetTrueGrade() : GradeDialog("ask")
{
    private const int Grade2Course = 617;

    /// <summary>From the year before the last one of kindergarten on: the grade, the stage and the course to begin with.</summary>
    private static readonly (string Grade, string Stage, int Course)[] Grades =
    [
        ("中班", "幼升小", 618),
        ("大班", "幼升小", 618),
        ("一年级", "一年级", 620),
        ("二年级", "二年级", Grade2Course),
        ("三年级", "三年级", 667),
        ("四年级", "四年级", 672),
        ("五年级", "五年级", 688),
        ("六年级", "六年级", 689),
    ];

    // another look of two of the pictures and their marks, which the server can ask for
    public Art? Button_3_Update;
    public Art? Button_3_S_Update;
    public Art? Button_4_Update;
    public Art? Button_4_S_Update;

    /// <summary>The home page's notices wait until this one is answered.</summary>
    private bool isMsg;

    public void StartUI(bool ismsg)
    {
        isMsg = ismsg;
        Begin();
        var wishes = DataManager.Instance.GetWordByKey("SetTrueGrade").Split(';');
        if (wishes[0] == "1")
            ChangeLook();
        if (wishes is [_, var caption, ..])
            Object.Find<Label>("Text")!.Text = caption;
    }

    protected override void Store()
    {
        var (grade, stage, course) = Grades[intstage + 1];
        Store(grade, stage, grade);
        var isTaught = intstage <= 2 || HomeCourseDataManger.Instance.GetRecommendClassInfo(stage).Count > 0;
        Global.userInfo.CurrentClassId = isTaught ? course : Grade2Course;
        UORMgr.Instance.AddOperation(OperationId.seleStage);
    }

    protected override void OnHidden()
    {
        Object.Remove();
        if (isMsg)
            HomeNotice.End(HomeNotice.Grade);
    }

    private void ChangeLook()
    {
        Object.Find<Picture>("Button_3")!.Art = Button_3_Update;
        Object.Find<Picture>("Button_3_S")!.Art = Button_3_S_Update;
        Object.Find<Picture>("Button_4")!.Art = Button_4_Update;
        Object.Find<Picture>("Button_4_S")!.Art = Button_4_S_Update;
    }
}
