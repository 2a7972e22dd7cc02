using Stage;

namespace Zuzu;

/// <summary>Lets the gallery open each kind of web page.</summary>
public sealed class WebSamples : Component
{
    /// <summary>Any page of the school, by its path.</summary>
    public void Page(string path) => WebviewUI.Instance.OpenWebviewWithRectobj(Http.Page(path));

    public void Contest(string path) => PKGameViewUI.Instance.OpenWebview(Http.Page(path), 100);

    public void Help() => CounselorViewUI.Instance.OpenWebviewWithRectobj();

    public void Privacy() => PrivacyViewUI.Instance.OpenWebviewWithRectobj();

    public void Invitation() => FissionViewUI.Instance.OpenWebviewWithRectobj();

    public void Video() => VideoViewUI.Instance.OpenWebviewWithRectobj(Http.Page("/video"));

    public void FramedVideo(string title) => WebVideoviewUI.Instance.OpenWebviewWithRectobj(title, Http.Page("/video"));
}
