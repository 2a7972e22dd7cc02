using Stage;

namespace Zuzu;

/// <summary>The web page of the festival, which the walking Ox opens: its rules and dates, and ways on from there.</summary>
public sealed class NiuMainPage : OfferPage<NiuMainPage>
{
    private const string NoWeChat = "OpenWeChatFail('您还没有安装微信');", NotShared = "OpenWeChatFail('微信分享失败');";

    /// <summary>Its path among the school's pages.</summary>
    public string address = "";

    /// <summary>Off: the web page is seen when it sends "show".</summary>
    public bool showOnStart;

    protected override bool HoldsNotices => false;

    protected override Dictionary<string, Action<WebMessage>> Paths => new()
    {
        ["show"] = _ => base.Reveal(),
        ["close"] = Close,
        ["OpenKPGame"] = _ => LeaveFor("LC_Hall"),
        ["OpenKCStudy"] = _ => LeaveForHome(static home => home.TurnClassTabOn()),
        ["OpenKCRec"] = _ => LeaveForHome(static home => home.OpenRecommendPage()),
        ["copy_gowx"] = CopyForWeChat,
        ["OpenUrl"] = OpenUrl,
        ["share"] = ShareBoth,
        ["openMiniProgram"] = message =>
            openMiniProgram(message["userName"], $"{message["path"]}?{Global.userInfo.UID}", message.Int("miniProgramType")),
        ["updateapp"] = UpdateApp,
    };

    public override void Init()
    {
        Global.SetRequestedPortrait();
        AudioManager.Instance.StopAll();
    }

    /// <param name="initfuc">Not used: this page runs no script of its caller.</param>
    public void OpenWebviewWithRectobj(string? initfuc, Action<WebMessage>? received)
    {
        OpenOffer(Http.Page(address), "", received);
        if (showOnStart)
            ShowView();
    }

    /// <summary>Shares a link: with all friends for the type "2", else in a chat.</summary>
    /// <param name="then">Called when the share has ended, or cannot begin.</param>
    public void Share(string type, string url, string title, string dec, string icon, Action? then)
    {
        ToolKit.UM_Event("niuweb_Share");
        if (!ThirdPartyTool.Instance.CanShare)
        {
            webView?.Run(NoWeChat);
            then?.Invoke();
            return;
        }
        ToolKit.UM_Event("fenxiangkapian");
        ThirdPartyTool.Instance.ShareWebpageContent(TargetOf(type), new ShareContent(dec, title, url, icon), worked =>
        {
            Tell(TargetOf(type), worked);
            then?.Invoke();
        });
    }

    /// <param name="img">A picture file as Base64 text.</param>
    public void ShareImg(string type, string img)
    {
        var file = SafePath.InData($"texture/webrt_{Clock.Now.Minute}_{Clock.Now.Second}.jpg");
        if (PictureFile.Write(GlobalFunManager.Base64StringToTexture2D(img).ToPng(), file))
            ThirdPartyTool.Instance.ShareImg2Wx(file, TargetOf(type), worked => Tell(TargetOf(type), worked));
    }

    /// <summary>Only WeChat itself runs its mini programs.</summary>
    public void openMiniProgram(string userName, string path, int miniProgramType)
    {
        ToolKit.UM_Event("niuweb_openMiniProgram");
        if (!ThirdPartyTool.LeadToMiniProgram(userName, path, miniProgramType))
            webView?.Run(NoWeChat);
    }

    public void OnShareResultHandler(
        int reqID, ResponseState state, ShareTarget type, IReadOnlyDictionary<string, string>? result)
    {
        if (state == ResponseState.Fail)
            webView?.Run(NotShared);
    }

    protected override void Reveal()
    {
        if (showOnStart)
            base.Reveal();
    }

    protected override void ReturnHome()
    {
        if (NeedHomeRefresh)
            FetchCourses(static () => { });
    }

    private static ShareTarget TargetOf(string type) => type == "2" ? ShareTarget.Moments : ShareTarget.Chat;

    private void Tell(ShareTarget target, bool worked) =>
        OnShareResultHandler(0, ShareService.StateOf(worked), target, null);

    /// <summary>One share at a time: the picture, if there is one, follows the link.</summary>
    private void ShareBoth(WebMessage message) =>
        Share(message["type"], message["url"], message["title"], message["dec"], message["icon"],
            message.Arguments.GetValueOrDefault("img") is { Length: > 0 } img ? () => ShareImg(message["type"], img) : null);

    private void LeaveFor(string scene)
    {
        ToolKit.GoTo(scene);
        HideWebview();
    }

    private void LeaveForHome(Action<MainPageUI> showTab)
    {
        if (MainPageUI.isSimpleShow())
            showTab(MainPageUI.Inst!);
        else
            ToolKit.GoTo("MainPage");
        HideWebview();
    }
}
