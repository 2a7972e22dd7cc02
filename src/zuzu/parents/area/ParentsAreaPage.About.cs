using Stage;

namespace Zuzu;

/// <content>The three small tabs: feedback, what the app is, and where to report something.</content>
public sealed partial class ParentsAreaPage
{
    [Child("Feedback/InputField")] private Field feedback = null!;
    [Child("NimboAbout")] private SceneObject NimboAbout = null!;

    public void InitFeedback() => OnPress(Object, "Feedback/Button", SendFeedback);

    public void InitAboutNimbo()
    {
        Write(NimboAbout, "version", "V" + Global.version);
        Write(NimboAbout, "name", Global.appName);
        Write(NimboAbout, "OpenURLtext/Name", $"《{Global.appName}用户协议》");
        OnPress(NimboAbout, "OpenURLtext", static () => WebviewUI.Instance.OpenWebviewWithRectobj(Http.userprivacypolicy));
        OnPress(NimboAbout, "OpenURL", static () => WebviewUI.Instance.OpenWebviewWithRectobj(Http.privacypolicy));
        OnPress(NimboAbout, "OpenURLKid", static () => DataManager.Instance.OpenUrl(Http.kidprivacypolicy));
    }

    private void SendFeedback()
    {
        if (feedback.Text == "")
        {
            Tell("请输入反馈内容！");
            return;
        }
        Post(Http.feedbackUrl, new() { ["id"] = User.UID, ["content"] = feedback.Text }, reply =>
        {
            if (reply.Status != 200)
                Tell("反馈失败！");
            else if (HasWholeCode(reply) && IsAccepted(reply))
            {
                feedback.Text = "";
                Tell("反馈提交成功，谢谢您的支持");
            }
        });
    }
}
