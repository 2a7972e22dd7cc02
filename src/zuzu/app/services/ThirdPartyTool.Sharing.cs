namespace Zuzu;

/// <content>Sharing. The callbacks hear whether it worked, and nothing when the user thinks better of it.</content>
public partial class ThirdPartyTool
{
    private const string Shared = "0";
    private const string NotShared = "1";

    /// <summary>So many seconds after a picture was shared, one more for the same place is that of a double tap.</summary>
    private const double DoubleTap = 1;

    private Action<bool>? ShareCallBack;
    private (ShareTarget To, double At)? sharedPicture;

    /// <summary>This device has a way to share, be it WeChat or that of a computer.</summary>
    public bool CanShare => Device.Sharing != null || IsWXClientValid();

    /// <summary>Tells whether WeChat opened.</summary>
    public void OpenWeChat(Action<bool>? callback)
    {
        var isOpen = Device.WeChat?.Open() == true;
        callback?.Invoke(isOpen);
    }

    public void OpenWxMiniProgram(string userName, string path) => Device.WeChat?.OpenMiniProgram(userName, path);

    /// <summary>Leads into a mini program in the way of the app's market: directly, or by a share. False without WeChat.</summary>
    public static bool LeadToMiniProgram(string userName, string path, int type)
    {
        if (ZuzuApp.Settings.WeChat is not { } weChat)
            return false;
        if (Global.market == "appstore")
            weChat.OpenMiniProgram(userName, path, type);
        else
            weChat.ShareMiniProgram(userName, path, type);
        return true;
    }

    /// <summary>Shares a picture file.</summary>
    public void ShareImg2Wx(string imgpath, ShareTarget platform, Action<bool>? callback)
    {
        if (sharedPicture is var (to, at) && to == platform && Clock.RealTime < at + DoubleTap)
            return;
        Share(platform, (service, done) => service.Picture(imgpath, platform, worked =>
        {
            if (worked)
                sharedPicture = (platform, Clock.RealTime);
            done(worked);
        }), callback);
    }

    public void ShareTextContent(ShareTarget platform, ShareContent content, Action<bool>? callback) =>
        Share(platform, (service, done) => service.Text(content.Text, platform, done), callback);

    /// <summary>Shares a page with its small picture; without it when that cannot be had.</summary>
    public void ShareWebpageContent(ShareTarget platform, ShareContent content, Action<bool>? callback)
    {
        ShowTip.Instance.ShowCellLoadingobj();
        ABManager.Instance.LoadHttpImageOrNone(content.ImageUrl, picture =>
        {
            ShowTip.Instance.EndWaiting();
            var page = picture == null ? content : content with { Thumbnail = GlobalFunManager.Texture2DToBase64(picture) };
            Share(platform, (service, done) => service.Page(page, platform, done), callback);
        }, Object);
    }

    /// <summary>How the last share ended: "0" it worked, "1" it failed; anything else leaves it open.</summary>
    public void ShareResult(string result)
    {
        if (result is not (Shared or NotShared))
            return;
        var waiting = ShareCallBack;
        ShareCallBack = null;
        waiting?.Invoke(result == Shared);
    }

    private void Share(ShareTarget platform, Action<ISharing, Action<bool>> share, Action<bool>? callback)
    {
        ShareCallBack = callback;
        if (Device.Sharing is { } service)
            share(service, End);
        else
            End(worked: false);

        void End(bool worked)
        {
            Global.shareService.TellOfShare(platform, worked);
            ShareResult(worked ? Shared : NotShared);
        }
    }
}
