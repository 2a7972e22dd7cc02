using Stage;

namespace Zuzu;

/// <summary>How a card offers a teacher's WeChat id. Without one, its button leads to the page of help.</summary>
public static class TeacherContact
{
    public const string None = "这所学校没有微信";

    /// <summary>What stands under the teacher's name.</summary>
    public static string Line(string wechat) => wechat == "" ? None : "微信号：" + wechat;

    /// <param name="button">Says that it copies the id, in a label named "Text".</param>
    /// <param name="wechat">The id; empty for none.</param>
    /// <param name="copy">For a card that does more than copy the id and go to WeChat.</param>
    public static void Offer(Button button, string wechat, Action<string>? copy = null)
    {
        if (wechat == "")
            button.Object.Find<Label>("Text")!.Text = "家长指南";
        button.Clicked.Set(() =>
        {
            if (wechat == "")
                CounselorViewUI.Instance.OpenWebviewWithRectobj();
            else if (copy != null)
                copy(wechat);
            else
                ToolKit.CopyGoToWeChat(wechat);
        });
    }
}
