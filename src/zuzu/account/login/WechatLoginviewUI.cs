using Stage;

namespace Zuzu;

/// <summary>Shows the web page with a code to scan, and tells once what the scan has brought. It is opened only once.</summary>
public sealed class WechatLoginviewUI : Component
{
    private const string Code = "code=";

    /// <summary>A script for the start and the end of each load; what it gives back is shown as a tip.</summary>
    public string InitFuc = "";

    [Child("webViewWindow")] private SceneObject webViewWindow = null!;

    private WebView? _webView;
    private Action<string>? msgReceived1;
    private bool isreceived;

    public event Action? OnClose;

    /// <summary>The page cannot be shown; the view has closed.</summary>
    public event Action? Failed;

    /// <summary>The view that was made last.</summary>
    public static WechatLoginviewUI? Inst { get => field.Live(); private set; }

    /// <summary>Gets the messages of the page.</summary>
    public Action<WebMessage>? msgReceived { get; set; }

    /// <summary>The code in the query of an address; the last one counts, and none is empty.</summary>
    public static string CodeIn(string address) =>
        address.Split('?', '&').LastOrDefault(static item => item.Contains(Code))?.Replace(Code, "") ?? "";

    /// <summary>Opens the page; the code is handed over when it ends on an address with "scanFinish".</summary>
    public void OpenWebviewWithRectobj(string url, Action<string> received)
    {
        (isreceived, msgReceived1) = (false, received);
        var view = _webView = WebView.Over(webViewWindow);
        view.ScrollBars = view.Callout = false;
        view.PageStarted += (_, _) => RunScript();
        view.PageFinished += OnPageFinished;
        view.MessageReceived += (_, message) => msgReceived?.Invoke(message);
        view.ShouldClose += _ =>
        {
            HideWebview();
            return false;
        };
        view.Failed += (_, _) =>
        {
            HideWebview();
            Failed?.Invoke();
        };
        view.Load(url);
    }

    /// <summary>Closes the view for good, and ends one wait.</summary>
    public void HideWebview()
    {
        if (!Object.Visible)
            return;
        Object.Visible = false;
        _webView?.Close();
        _webView = null;
        OnClose?.Invoke();
        OnClose = null;
        Object.Remove();
        ShowTip.Instance.EndWaiting();
        MainManager.Instance.closeUiAction = null;
    }

    protected override void OnCreated() => Inst = this;

    private void OnPageFinished(WebView view, int status, string address)
    {
        view.Shown = true;
        RunScript();
        if (isreceived || !address.Contains("scanFinish"))
            return;
        isreceived = true;
        msgReceived1?.Invoke(CodeIn(address));
    }

    private void RunScript()
    {
        if (InitFuc != "")
            _webView?.Run(InitFuc, static result =>
            {
                if (result != "")
                    ShowTip.Instance.ShowMessageDelayHide(result);
            });
    }
}
