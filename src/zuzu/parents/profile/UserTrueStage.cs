using Stage;

namespace Zuzu;

/// <summary>The child's real grade.</summary>
public sealed class UserTrueStage : ProfileWidget
{
    [Child("")] private Label Text_TrueStage = null!;

    protected override string Notice => "usertruestage";

    /// <summary>A grade as pages name it: the server can have those before school go unnamed for newer accounts.</summary>
    public static string Shown(string grade) =>
        "大班中班".Contains(grade, StringComparison.Ordinal) && ToolKit.CompareAppV("3.01.76") != VersionsCompare.OldVersion
        && DataManager.Instance.GetWordByKey("beianshenhe") == "1" ? "其它" : grade;

    public void InitUserTrueStage() => Text_TrueStage.Text = Shown(Global.userInfo.TrueStudyStage);

    public bool InitUserTrueStageMsg(BaseMessage message) => Hear(message);

    protected override void Redraw() => InitUserTrueStage();
}
