using Stage;

namespace Zuzu;

/// <summary>A web page with a film, over the whole screen as it is held. The music is silent meanwhile.</summary>
public sealed class VideoViewUI : WebPage<VideoViewUI>
{
    /// <summary>The way back until the page has started.</summary>
    [Child("Button")] private Button back = null!;

    private static SoundSource? Music => GameManager.Instance?.BackGroundAudioSource;

    protected override Dictionary<string, Action<WebMessage>> Paths => new()
    {
        ["show"] = Show,
        ["close"] = Close,
        ["copy_gowx"] = CopyForWeChat,
        ["OpenUrl"] = OpenAndLog,
    };

    protected override bool ReturnsToLandscape => false;

    public override void Init() => back.Clicked.Add(HideWebview);

    /// <summary>Opens the address as it is. It starts no wait, but ends one that its caller has started.</summary>
    /// <inheritdoc cref="PKGameViewUI.OpenWebview"/>
    public void OpenWebviewWithRectobj(string url, string? initfuc = null, Action<WebMessage>? received = null, int type = 0)
    {
        Music?.Stop();
        var view = Attach(initfuc, received);
        view.TakesBackKey = false;
        view.Load(url);
        isWaiting = true;
    }

    public override void OnPageStarted(WebView view, string url)
    {
        back.Object.Visible = false;
        EndWait();
        SendMsg2Web();
    }

    public override void OnPageFinished(WebView view, int statusCode, string url) => RevealSoon();

    public override void HideWebview()
    {
        Music?.Play();
        base.HideWebview();
    }

    private static void OpenAndLog(WebMessage message)
    {
        OpenUrl(message);
        U.Log(">>>>>>>>>>>>>" + message["Url"].Split('?')[0]);
    }
}
