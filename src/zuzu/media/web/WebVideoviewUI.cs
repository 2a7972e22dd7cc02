using Stage;

namespace Zuzu;

/// <summary>A web page with a film, in a frame with a title and a way back. All its messages are the caller's business.</summary>
public sealed class WebVideoviewUI : WebPage<WebVideoviewUI>
{
    /// <summary>The size that pages lay their film out for.</summary>
    private const int FilmWidth = 1440, FilmHeight = 810;

    [Child("Btn_Back")] private Button closeBtn = null!;
    [Child("TitleBG/Text_Title")] private Label heading = null!;

    private Action? CloseAction;

    protected override Dictionary<string, Action<WebMessage>> Paths => [];

    protected override bool ReturnsToLandscape => false;

    public override void Init()
    {
        closeBtn.Clicked.Add(HideWebview);
        MainManager.Instance.closeUiAction = HideWebview;
    }

    /// <summary>Opens the address as it is; <paramref name="close"/> runs at every close, after the other handlers.</summary>
    public void OpenWebviewWithRectobj(
        string title, string url, string? initfuc = null, Action<WebMessage>? received = null, Action? close = null)
    {
        heading.Text = title;
        var view = Attach(initfuc, received);
        view.Load(url);
        view.TakesBackKey = false;
        CloseAction = close;
        StartWait();
    }

    public override void OnPageStarted(WebView view, string url) => ShowView();

    public override void OnPageFinished(WebView view, int statusCode, string url)
    {
        view.Run($"SetSize('{FilmWidth}','{FilmHeight}','{Engine.Screen.Size.X}','{Engine.Screen.Size.Y}');");
        base.OnPageFinished(view, statusCode, url);
        LogStatus(url);
    }

    protected override void TellOfClose()
    {
        base.TellOfClose();
        CloseAction?.Invoke();
    }
}
