using Stage;

namespace Zuzu;

/// <summary>Reports that something went wrong, and gives parents the number of the report to pass on.</summary>
public sealed class ErrorShare : SingleFrameworkWithTemplate<ErrorShare>
{
    private const double NoticeSeconds = 3;

    [Child("Question/Panel_Result/btnApply")] private Button share = null!;
    [Child("Question/Panel_Result/btnCancel")] private Button close = null!;
    [Child("Question/Panel_Result/Content")] private Label content = null!;
    [Child("CellTipDelayHide")] private SceneObject notYet = null!;

    private string usual = "";

    public ErrorInfo? errorInfo { get; private set; }

    /// <summary>The school's answer to the last report; null until it has come.</summary>
    public JsonData? jd { get; private set; }

    public override void Init()
    {
        usual = content.Text;
        share.Clicked.Add(ShowError);
        close.Clicked.Add(CloseUI);
    }

    /// <summary>Sends a report. Asking for the page has shown it.</summary>
    public void ShowErrorShareUI(string error)
    {
        jd = null;
        content.Text = usual;
        errorInfo = new ErrorInfo { userid = Global.userInfo.UID, error = error };
        Engine.Start(errorInfo.Post(request =>
        {
            if (request.Succeeded)
                jd = request.Json;
        }), this);
    }

    /// <summary>Says why the school has refused: trying again would not help.</summary>
    public void Explain(string reason) => content.Text = $"{Label.Literal(reason)}\n有疑问的话，可以分享错误编码。";

    /// <summary>Gives out the number of the report, or says that there is none yet.</summary>
    public void ShowError()
    {
        if (jd?.Get("data") is { } report)
        {
            var user = Global.userInfo;
            ShareImg("1", $"用户ID：{user.UID}\n版本号：{Global.version}\n手机号：{user.Phone}\n微信昵称：{user.Nickname}\n错误编码：{report.Text("id")}");
            return;
        }
        notYet.Visible = true;
        Engine.Motions.Call(NoticeSeconds, () => notYet.Visible = false);
    }

    /// <summary>Gives a text to somebody in WeChat, as far as this device can.</summary>
    public void ShareImg(string type, string txt) => ThirdPartyTool.Instance.ShareTextContent(ShareTarget.Chat, new(txt), null);

    public void CloseUI() => Object.Remove();
}
