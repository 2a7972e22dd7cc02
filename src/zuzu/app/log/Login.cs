using Stage;

namespace Zuzu;

/// <summary>Opens the web page that tries every message, for developers.</summary>
public sealed class Login : Component
{
    protected override void OnFirstFrame() =>
        WebviewUI.Instance.OpenWebviewWithRectobj(ZuzuApp.Settings.TestPageHostPrefix + "/test/webView.html");
}
