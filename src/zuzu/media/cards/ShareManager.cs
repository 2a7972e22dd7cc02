namespace Zuzu;

/// <summary>Once it exists, it tells the user of every share that fails.</summary>
public sealed class ShareManager : SingleFramework<ShareManager>
{
    private const float TipSeconds = 2;

    public void OnShareResultHandler(
        int repID, ResponseState state, ShareTarget type, IReadOnlyDictionary<string, string>? response) =>
        TellIfFailed(state);

    public void OnShowUserResultHandler(
        int repID, ResponseState state, ShareTarget type, IReadOnlyDictionary<string, string>? response) =>
        TellIfFailed(state, "获取微信信息失败");

    public void openMiniProgram(string userName, string path, int miniProgramType)
    {
        if (!ThirdPartyTool.LeadToMiniProgram(userName, path, miniProgramType))
            U.Log("no weixin");
    }

    protected override void OnFirstFrame()
    {
        Global.shareService.shareHandler = OnShareResultHandler;
        Global.shareService.showUserHandler = OnShowUserResultHandler;
    }

    /// <summary>The tip after a share that has failed; also for pages that hear of their shares themselves.</summary>
    public static void TellIfFailed(ResponseState state, string tip = "微信分享失败")
    {
        if (state == ResponseState.Fail)
            ShowTip.Instance.ShowMessageDelayHide(tip, TipSeconds);
    }
}
