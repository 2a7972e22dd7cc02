using Stage;
using static Zuzu.WebAddress;

namespace Zuzu;

/// <summary>Shows any web page, in portrait. It closes by a message of the page, by the back key or by its caller.</summary>
public sealed class WebviewUI : WebPage<WebviewUI>
{
    protected override Dictionary<string, Action<WebMessage>> Paths => new(RacePaths) { ["SharePKRank"] = SharePKRank };

    public override void Init()
    {
        MainManager.Instance.closeUiAction = HideWebview;
        Global.SetRequestedPortrait();
    }

    /// <param name="url">On either host of the pages, or anywhere else.</param>
    /// <param name="initfuc">A script for the start and the end of each load.</param>
    /// <param name="received">Gets every message of the page.</param>
    public void OpenWebviewWithRectobj(string url, string? initfuc = null, Action<WebMessage>? received = null)
    {
        var view = Attach(initfuc, received);
        view.Callout = view.ScrollBars = false;
        view.Load(With(OnOwnHost(url), Global.market == "appstore" ? [App, Book, ("type", "ios")] : [App, Book]));
        StartWait();
    }

    public override void OnPageStarted(WebView view, string url)
    {
        LogStatus(url);
        base.OnPageStarted(view, url);
    }

    public override void OnPageFinished(WebView view, int statusCode, string url)
    {
        LogStatus(url);
        base.OnPageFinished(view, statusCode, url);
    }

    protected override void TellOfClose() => TellOfCloseSoon();

    private static void SharePKRank(WebMessage message) =>
        LC_PKShareUI.Instance.SharePKRank(message.Int("score"), (float)message.Number("time"), message.Int("rank"));
}
