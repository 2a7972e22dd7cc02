using Stage;

namespace Zuzu;

/// <content>The page on which a tablet shows a code that parents scan with their phone.</content>
public partial class LoginPanel
{
    private const double ScanAgainAfter = 0.5;

    [Child("wechatObj")] private SceneObject wechatObj = null!;
    [Child("wechatObj/webViewWindow (2)")] private SceneObject scanned = null!;
    [Child("wechatObj/btn_phoneSms")] private Button btn_phoneSms = null!;

    private WechatLoginviewUI? wechatObj_t;

    /// <summary>The page for scanning comes back when what has taken its place is closed.</summary>
    private bool isneedOpenwechat;

    private void OpenScanPage()
    {
        CloseScanView();
        ShowPage(wechatObj);
        scanned.Visible = false;
        wechatObj_t = Library.Template(nameof(WechatLoginviewUI)).Copy(wechatObj).Get<WechatLoginviewUI>()!;
        wechatObj_t.Failed += () => Refuse("这里不能扫码，请用手机号码和验证码登录");
        wechatObj_t.OpenWebviewWithRectobj(Http.Page($"/scanLogin.html?t={Clock.Now.ToUnixTimeSeconds()}"), TakeScan);
    }

    private void TakeScan(string code)
    {
        CloseScanView();
        scanned.Visible = isneedOpenwechat = true;
        Check(new() { ["unionidcode"] = code }, isHuawei: false);
    }

    private void CloseScanView()
    {
        wechatObj_t.Live()?.HideWebview();
        wechatObj_t = null;
    }

    private void LeaveScanPage()
    {
        CloseScanView();
        isneedOpenwechat = false;
        ShowPage(loginPanel);
    }

    private void ScanAgain()
    {
        if (!isneedOpenwechat)
            return;
        isneedOpenwechat = false;
        WeChatLogin_onClick();
    }

    private void ShowUserAgreement()
    {
        SetScanPageAside();
        var page = WebviewUI.Instance;
        page.OpenWebviewWithRectobj(Http.userprivacypolicy);
        page.OnClose += ScanAgainSoon;
    }

    private void ShowPrivacyPolicy()
    {
        SetScanPageAside();
        var page = PrivacyViewUI.Instance;
        page.OpenWebviewWithRectobj();
        page.OnClose += ScanAgainSoon;
    }

    private void SetScanPageAside()
    {
        if (!wechatObj.Visible)
            return;
        LeaveScanPage();
        isneedOpenwechat = true;
    }

    /// <summary>What parents have typed on the page for their phone number stays.</summary>
    private void ScanAgainSoon()
    {
        if (!Removed && !BindPanel.Visible)
            this.Later(ScanAgainAfter, ScanAgain);
    }
}
