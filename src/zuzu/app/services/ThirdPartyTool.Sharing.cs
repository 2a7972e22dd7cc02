namespace Zuzu;

/// <content>Sharing. The callbacks hear whether it worked, and nothing when the user thinks better of it.</content>
public partial class ThirdPartyTool
{
    /// <summary>Tells whether WeChat opened; it is an app of phones.</summary>
    public void OpenWeChat(Action<bool>? callback) => callback?.Invoke(false);

    /// <summary>Shares a picture file.</summary>
    public void ShareImg2Wx(string imgpath, ShareTarget platform, Action<bool>? callback) =>
        Share((service, done) => service.Picture(imgpath, platform, done), callback);

    public void ShareTextContent(ShareTarget platform, ShareContent content, Action<bool>? callback) =>
        Share((service, done) => service.Text(content.Text, platform, done), callback);

    public void ShareWebpageContent(ShareTarget platform, ShareContent content, Action<bool>? callback) =>
        Share((service, done) => service.Page(content, platform, done), callback);

    private static void Share(Action<ISharing, Action<bool>> share, Action<bool>? callback)
    {
        if (ZuzuApp.Settings.Sharing is { } service)
            share(service, callback ?? (static _ => { }));
        else
            callback?.Invoke(false);
    }
}
