using Stage;

namespace Zuzu;

/// <content>Whom parents can turn to.</content>
public sealed partial class ShowTip
{
    private const double CopiedFor = 2;

    [Child(Tips + "webchatui")] private SceneObject OpenWechatObj = null!;
    [Child(Tips + "webchatui/Panel_Result/Text")] private Label WechatName = null!;
    [Child(Tips + "ServiceHelpUI")] private SceneObject Obj_ServiceHelpUI = null!;
    [Child(Tips + "Open_Report")] private SceneObject Open_Report = null!;

    private string WechatName_t = "";
    private Action? OnCopyAction;
    private Action? OnCloseAction;

    /// <summary>Where the service panel was opened from.</summary>
    private string S_source = "";

    /// <summary>Offers a WeChat id for copying; an empty content leaves the words above it as they are.</summary>
    public void ShowOpenWechatObj(Action? copyAction, Action? closeAction, string wechatname, string? content)
    {
        (OnCopyAction, OnCloseAction, WechatName_t) = (copyAction, closeAction, wechatname);
        PopUp(OpenWechatObj);
        WechatName.Text = "可以联系Zuzu解决问题哦!\n添加Zuzu微信: " + wechatname;
        if (content != "")
            OpenWechatObj.Find<Label>("Panel_Result/TipContent")!.Text = content ?? "";
    }

    public void OnCopyWechatName()
    {
        OnCopyAction?.Invoke();
        ZuzuApp.Settings.Display.Clipboard = WechatName_t;
    }

    public void OnCloseOpenWechatObj()
    {
        OnCloseAction?.Invoke();
        HideOpenWechatObj();
    }

    public void HideOpenWechatObj() => OpenWechatObj.Visible = false;

    /// <summary>Copies a WeChat id, opens WeChat, and counts that.</summary>
    public void CopyWeChat(string wechant)
    {
        ToolKit.UM_Event($"{S_source}复制微信_{wechant}");
        CopyShowPayWeChat(wechant);
    }

    public void CopyShowPayWeChat(string wechat) => ToolKit.CopyGoToWeChat(wechat, after: CopiedFor);

    public void CopyBuyWeChat() => CopyWeChat(ZuzuApp.Settings.BuyWeChat);

    public void CopyServiceWeChat() => CopyWeChat(ZuzuApp.Settings.ServiceWeChat);

    public void CopyPayWeChat() => ToolKit.UM_Event("添加班主任");

    /// <summary>Offers the service's WeChat id, or says that there is none.</summary>
    public void ShowServiceHelpUI(string source)
    {
        S_source = source;
        var hasService = ZuzuApp.Settings.ServiceWeChat != "";
        Obj_ServiceHelpUI.Find("Paper/Service")!.Visible = hasService;
        Obj_ServiceHelpUI.Find("Paper/NoService")!.Visible = !hasService;
        PopUp(Obj_ServiceHelpUI);
    }

    public void HideServiceHelpUI() => Obj_ServiceHelpUI.Visible = false;

    /// <summary>Shows the ways to report something; each opens in the computer's browser.</summary>
    public void ShowOpenReport()
    {
        PopUp(Open_Report);
        Engine.RunAs(this, Open_Report, BindReportSites); // the panel may outlast the page that asks for it
    }

    /// <summary>Lets the buttons in a page's "SafePage" open the places to report to.</summary>
    internal static void BindReportSites(SceneObject page)
    {
        foreach (var (place, site) in ZuzuApp.Settings.ReportSites.Index())
            page.Find<Button>($"SafePage/Button{place}")?.Clicked.Set(() => ZuzuApp.Settings.Display.OpenAddress(site));
    }

    private static void PopUp(SceneObject panel)
    {
        MainManager.Instance.closeUiAction = () => panel.Visible = false;
        panel.Visible = true;
    }
}
