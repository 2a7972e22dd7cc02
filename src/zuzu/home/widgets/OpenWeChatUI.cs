using Stage;

namespace Zuzu;

/// <summary>Offers parents the teacher's WeChat account; scripts decide where.</summary>
public sealed class OpenWeChatUI : SingleFrameworkWithBundleTemplate<OpenWeChatUI>
{
    [Child("OpenBtn")] private Button OpenBtn = null!;
    [Child("WeChatUI")] private SceneObject WeChatUI = null!;
    [Child("WeChatUI/Btn_DontShow")] private Button Btn_DontShow = null!;

    /// <summary>"true" once parents have asked never to see the panel again.</summary>
    public string OpenWeChatUIDontShow = "";

    public string wechatName = "";

    public override void Init()
    {
        wechatName = ZuzuApp.Settings.TeacherWeChat;
        OpenBtn.Clicked.Add(ShowUI);
        Btn_DontShow.Clicked.Add(CloseForGood);
        WeChatUI.Find<Button>("CopyWebName")!.Clicked.Add(CopyWebName);
        WeChatUI.Find<Button>("Btn_Close")!.Clicked.Add(Close);
        Close();
    }

    /// <summary>Opens the panel unasked, unless parents have had enough of it.</summary>
    public void AutoShowUI()
    {
        if (ZuzuApp.Preferences.Text(nameof(OpenWeChatUIDontShow)) == "")
            Open();
        else
            Close();
    }

    /// <summary>Opens the panel for somebody who asked for it.</summary>
    public void ShowUI()
    {
        Btn_DontShow.Object.Visible = false;
        Open();
    }

    /// <summary>Copies the account and goes to WeChat.</summary>
    public void CopyWebName()
    {
        ToolKit.UM_Event(ZuzuApp.Settings.TeacherWeChatUsage.Copied);
        Close();
        ToolKit.CopyGoToWeChat(wechatName);
    }

    /// <summary>Shows the button that opens the panel, whatever the name says.</summary>
    public void HideOpenBtn() => OpenBtn.Object.Visible = true;

    private void Open()
    {
        WeChatUI.Visible = true;
        Global.BeginPager(ZuzuApp.Settings.TeacherWeChatUsage.Page);
    }

    private void Close() => WeChatUI.Visible = false;

    private void CloseForGood()
    {
        OpenWeChatUIDontShow = "true";
        ZuzuApp.Preferences.Set(nameof(OpenWeChatUIDontShow), OpenWeChatUIDontShow);
        Close();
    }
}
