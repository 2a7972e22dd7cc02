using Stage;

namespace Zuzu;

/// <summary>
/// The frame of every page that shows a web page: it opens a view over "webViewWindow", does what the page's messages ask for,
/// and closes. A page says which paths it knows and which steps it takes differently. Each opening has its own page object.
/// </summary>
public abstract partial class WebPage<T> : SingleFrameworkWithTemplate<T> where T : WebPage<T>
{
    /// <summary>Seconds from a page's end of loading until it is revealed.</summary>
    protected const double RevealAfter = 0.3;

    [Child("webViewWindow")] protected SceneObject webViewWindow = null!;

    /// <summary>The caller's script for the start and the end of each load.</summary>
    protected string? InitFuc;

    /// <summary>The caller's handler: it gets every message after the page, also one that closed the page.</summary>
    protected Action<WebMessage>? msgReceived;

    /// <summary>One of the open waits is this page's to end.</summary>
    protected bool isWaiting;

    /// <summary>For handlers that are added after the opening; they run once.</summary>
    public event Action? OnClose;

    /// <summary>None before the opening and after the close.</summary>
    public WebView? webView { get; private set; }

    /// <summary>What the page does for each path that it knows.</summary>
    protected abstract Dictionary<string, Action<WebMessage>> Paths { get; }

    /// <summary>Whether closing turns the screen back.</summary>
    protected virtual bool ReturnsToLandscape => true;

    /// <summary>Whether the caller also hears of a message that lacks what its path needs.</summary>
    protected virtual bool HandsOnIncomplete => false;

    protected bool HasCloseHandlers => OnClose != null;

    /// <summary>Closes the page: no view, no wait and no close action of it stay.</summary>
    public virtual void HideWebview()
    {
        webView?.Close();
        webView = null;
        EndWait();
        MainManager.Instance.closeUiAction = null;
        // out of sight at once, so that whoever asks for the page in this frame gets a new one
        hide();
        if (Inst == this)
            Destroy();
        Object.Remove();
        TellOfClose();
    }

    /// <summary>Shows the view and runs the caller's script.</summary>
    public virtual void OnPageStarted(WebView view, string url)
    {
        ShowView();
        SendMsg2Web();
    }

    /// <summary>Ends the wait and runs the caller's script again, whatever the status.</summary>
    public virtual void OnPageFinished(WebView view, int statusCode, string url)
    {
        EndWait();
        SendMsg2Web();
    }

    /// <summary>A message that lacks what its path needs does nothing.</summary>
    public void OnMessageReceived(WebView view, WebMessage message)
    {
        U.Log(message.Path);
        try
        {
            Paths.GetValueOrDefault(message.Path)?.Invoke(message);
        }
        catch (WebMessage.Incomplete lack)
        {
            U.LogWarning(lack.Message);
            if (!HandsOnIncomplete)
                return;
        }
        msgReceived?.Invoke(message);
    }

    /// <summary>The page closes by its own steps, never the view by itself.</summary>
    public bool OnShouldClose(WebView view)
    {
        HideWebview();
        return false;
    }

    public virtual void SendMsg2Web()
    {
        if (!string.IsNullOrEmpty(InitFuc))
            webView?.Run(InitFuc);
    }

    /// <summary>Makes the view, still hidden and empty.</summary>
    protected WebView Attach(string? initfuc, Action<WebMessage>? received)
    {
        (InitFuc, msgReceived) = (initfuc, received);
        webView?.Close();
        var view = webView = WebView.Over(webViewWindow);
        view.PageStarted += OnPageStarted;
        view.PageFinished += OnPageFinished;
        view.MessageReceived += OnMessageReceived;
        view.ShouldClose += OnShouldClose;
        view.Failed += GiveUp;
        return view;
    }

    protected void StartWait()
    {
        if (!isWaiting)
            ShowTip.Instance.StartWaiting("", null);
        isWaiting = true;
    }

    /// <summary>Ends this page's wait if it is open, and nobody else's.</summary>
    protected void EndWait()
    {
        if (isWaiting)
            ShowTip.Inst?.EndWaiting();
        isWaiting = false;
    }

    protected void ShowView() => webView?.Shown = true;

    /// <summary>After a moment the view is shown in its place, and the caller's script runs again.</summary>
    protected void RevealSoon() => Engine.Motions.Call(RevealAfter, () =>
    {
        Reveal();
        webViewWindow.At = default;
        SendMsg2Web();
    }).OwnedBy(this);

    protected virtual void Reveal() => ShowView();

    protected void TurnBack()
    {
        if (ReturnsToLandscape)
            Global.SetRequestedLandscapeOrientation();
    }

    /// <summary>The last step of a close: by default the handlers run at once.</summary>
    protected virtual void TellOfClose() => RaiseOnClose();

    /// <summary>For pages whose handlers run 0.1 s after the close, also while the game is paused.</summary>
    protected void TellOfCloseSoon()
    {
        if (OnClose != null)
            Engine.Motions.Call(0.1, RaiseOnClose).OwnedBy(null);
    }

    /// <summary>Also when the scene changes under an open page.</summary>
    protected override void OnHidden()
    {
        EndWait();
        TurnBack();
    }

    /// <summary>The query is left out: it names the user.</summary>
    protected static void LogStatus(string url) => U.Log("statusurl" + url.Split('?')[0]);

    private void RaiseOnClose()
    {
        var handlers = OnClose;
        OnClose = null;
        handlers?.Invoke();
    }

    private void GiveUp(WebView view, WebTrouble trouble)
    {
        HideWebview();
        if (trouble == WebTrouble.NoBrowser)
            DataManager.Instance.OpenUrl(view.Address);
        else
            ShowTip.Instance.ShowMessageDelayHide("页面打不开，请稍后再试");
    }
}
