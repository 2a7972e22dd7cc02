using Stage;

namespace Zuzu;

/// <summary>Shows the code of the child's invitation, and shares its page.</summary>
public sealed class LC_Invite : SingleFrameworkWithTemplate<LC_Invite>
{
    [Child("Paper/btn_shareWeChat")] private SceneObject btn_shareWeChat = null!;
    [Child("Paper/btn_shareQ")] private SceneObject btn_shareQ = null!;
    [Child("Paper/code")] private Picture code = null!;

    private string address = "";

    /// <summary>The child's invitation, as all of the park shares it.</summary>
    public static ShareContent Page => new(
        $"来“{Global.appName}”，比一比谁的口算更厉害吧！", "我正在玩Pindle思维口算游戏，邀请你一起来玩！",
        LC_PersistentData.Instance.CodeUrl, Http.sharePicture);

    public override void Init()
    {
        InitComponent();
        BindingEvent();
    }

    /// <summary>Draws the code; anew when another child has logged in.</summary>
    public void InitComponent()
    {
        if (address == LC_PersistentData.Instance.CodeUrl)
            return;
        address = LC_PersistentData.Instance.CodeUrl;
        code.Art = QrCodeTool.ForPoster(address);
    }

    public void BindingEvent()
    {
        btn_shareWeChat.OnPress(ShareW);
        btn_shareQ.OnPress(ShareQ);
    }

    public void ShareW() => ShareTask(ShareTarget.Chat);

    public void ShareQ() => ShareTask(ShareTarget.QQ);

    /// <summary>The share counts for the daily task however it ends. Other pages keep their handlers.</summary>
    public void ShareTask(ShareTarget platform)
    {
        ShareCounts.DailyTask();
        UM_Event();
        ThirdPartyTool.Instance.ShareWebpageContent(platform, Page,
            worked => OnShareResultHandler(0, ShareService.StateOf(worked), platform, null));
    }

    public void UM_Event() => ShareCounts.Usage("pk_share_invite");

    public void OnShareResultHandler(
        int reqID, ResponseState state, ShareTarget type, IReadOnlyDictionary<string, string>? result)
    {
        ShareManager.TellIfFailed(state);
        if (state == ResponseState.Success)
            U.Log($"the invitation was shared with {type}");
    }

    protected override void OnShown() => InitComponent();

    protected override void OnHidden() => Nimbo_Messager.Instance1?.TriggerMessage(new Msg_PostTaskComplete());
}
