using Stage;

namespace Zuzu;

/// <summary>A web page from which friends can be invited.</summary>
public abstract class InvitingPage<T> : WebPageWithBar<T> where T : InvitingPage<T>
{
    private const string UsualTexts = "送你一份儿童数学体验课;和我一起来上数学课吧。";
    private const double WeChatAfter = 2;

    /// <summary>Title and text of the invitation with ";" between them, as the page last named them.</summary>
    private string share_title = "";

    protected override Dictionary<string, Action<WebMessage>> Paths => new()
    {
        ["close"] = Close,
        ["copy"] = Copy,
        ["gowx"] = Invite,
        ["copy_gowx"] = CopyAndOpenWeChat,
    };

    protected abstract string Address { get; }

    private string[] Texts => (share_title == "" ? UsualTexts : share_title).Split(';');

    public void OpenWebviewWithRectobj(string? initfuc = null, Action<WebMessage>? received = null) =>
        Open(Address, initfuc, received);

    /// <summary>Shares the user's invitation; nothing when the page has named a title without a text.</summary>
    public void ShareTask(ShareTarget platform)
    {
        if (Texts is [var title, var text, ..])
            ThirdPartyTool.Instance.ShareWebpageContent(platform, new(text, title, Http.fissionShare, Http.sharePicture),
                TellOfFailure);
    }

    private static void Copy(WebMessage message)
    {
        ToolKit.UM_Event("裂变活动_复制内容");
        ZuzuApp.Settings.Display.Clipboard = message["content"];
    }

    private void CopyAndOpenWeChat(WebMessage message)
    {
        Copy(message);
        Engine.Motions.Call(WeChatAfter, () => ThirdPartyTool.Instance.OpenWeChat(TellOfFailure)).OwnedBy(null);
    }

    private void Invite(WebMessage message)
    {
        ToolKit.UM_Event("裂变活动_App分享_" + message["platform"]);
        share_title = message[nameof(share_title)];
        if (message["platform"] is not ("WeChat" or "WeChatMoments"))
            return;
        if (Texts.Length < 2)
            throw new WebMessage.Incomplete(message.Path, nameof(share_title));
        ShareTask(message["platform"] == "WeChat" ? ShareTarget.Chat : ShareTarget.Moments);
    }
}
