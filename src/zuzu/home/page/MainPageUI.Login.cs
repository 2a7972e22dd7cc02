using Stage;

namespace Zuzu;

/// <content>Whether this device and its account are still good, and the way to log in.</content>
public sealed partial class MainPageUI
{
    /// <summary>Scripts in a smaller file are of a version that the app no longer runs.</summary>
    public static int LUA_DATA_PUBLIC_DEL_SIZE = 22880;

    internal const string DeviceCode = "device_code_Login";

    /// <summary>Asks whether the account still knows this device; a new one is made known.</summary>
    public void checkLoginStatus()
    {
        var code = ZuzuApp.Preferences.Text(DeviceCode);
        var heard = ToolKit.AboutThisChild(Heard);
        Engine.Start(code == ""
            ? ToolKit.PostHttp(Http.user_login_device, new() { ["user_id"] = Global.userInfo.UID }, heard, showTip: true)
            : ToolKit.GetHttp(Http.user_login_device_select, heard, showTip: true), this);

        void Heard(WebRequest reply)
        {
            if (reply.Status is 0 or > 299 || reply.Data is not { } data)
                return;
            if (code == "")
                KeepDevice(data);
            else if (data.IsArray && !data.Items.Any(device => device.Text("device_code") == code))
                ShowTip.Instance.ShowPanelMessage("您的登录信息已经失效了，请重新登录", LogOut, "登录提示", "重新登录").Say(Library.Clip("voice/ShowTip/parents"));
        }
    }

    /// <summary>Tells parents whose account has lost every way to log in; true when it did.</summary>
    public bool OnMainQuitTip()
    {
        if (!HCDataMgr.IsDelUser())
            return false;
        var tip = Library.Template("Tips/MainQuitTip").Copy(Object.Parent);
        var helper = DataManager.Instance.GetUserWechet(1).Text("wechat");
        tip.Find<Label>("Wechat_Name1")!.Text = helper == "" ? TeacherContact.None : helper;
        TeacherContact.Offer(tip.Find<Button>("CopyWechat")!, helper);
        tip.Find<Button>("Button")!.Clicked.Add(() =>
        {
            LogOut();
            tip.Remove();
        });
        return true;
    }

    /// <summary>Becomes the page of the child who has just logged in; at the doors of a small app the courses come behind them.</summary>
    internal void ShowAccount() => ShowChild(showsCourse: !Stage1UI.Visible);

    /// <summary>Parents may log in, or go back. The notices wait for them.</summary>
    /// <param name="under">What the panel stands in, if not beside this page.</param>
    private void LogIn(SceneObject? under = null)
    {
        var notices = WorldsManager.Instance;
        notices.BrakeMessage();
        Global.LoginType = "Login";
        HideVoices(guideaudio0, guideaudio1, guideaudio2, guideaudio3);
        LoginPanel.Open(under ?? Object.Parent, static () => { }, leave: () => notices.ResetMessage(""));
    }

    /// <summary>
    /// Takes the child off this device, and has parents log in again. The page and its notices were for that child: whoever comes
    /// begins with new ones.
    /// </summary>
    private void LogOut()
    {
        Global.userInfo.UID = "";
        Global.MianPageInitCount = 0;
        WorldsManager.Instance.BrakeMessage();
        LoginPanel.Open(Object.Parent, static () => LoadNextScene("MainPage"));
    }

    private static void KeepDevice(JsonData device)
    {
        ZuzuApp.Preferences.Set(DeviceCode, device.Text("device_code"));
        ZuzuApp.Preferences.Set("device_code_id_Login", device.Text("id"));
    }

    /// <summary>Deletes scripts that are out of date; the next start fetches new ones.</summary>
    private static void DropOldScripts()
    {
        var scripts = new DirectoryInfo(ZuzuApp.Settings.DataFolder).EnumerateFiles("luadata_public*").FirstOrDefault();
        if (scripts == null || scripts.Length >= LUA_DATA_PUBLIC_DEL_SIZE)
            return;
        scripts.Delete();
        ShowTip.Instance.ShowPanelMessage("本地资源已过时，已为您自动删除，请重启游戏获取最新资源", Engine.Quit, "资源异常", "退出");
    }
}
