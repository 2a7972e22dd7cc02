namespace Zuzu;

/// <content>What concerns this device, and the end of an account.</content>
public partial class DataManager
{
    /// <summary>Tells the server once that the app is used on this device.</summary>
    public void SetDeviceactivate()
    {
        if (ZuzuApp.Preferences.Int("SetDeviceactivate") == 0 && ZuzuApp.Settings.Network() != NetworkKind.None)
            Run(ToolKit.PostHttp(Http.SetDeviceactivate, new() { ["market"] = Global.market }, request =>
            {
                if (request.Succeeded)
                    ZuzuApp.Preferences.Set("SetDeviceactivate", 1);
            }, true));
    }

    /// <summary>Tells the server on which device the user is.</summary>
    public void Senddevice() => Run(ToolKit.PostHttp(Http.serverUrl2 + "/api/user_device/", []));

    /// <summary>Deletes the account on the server; only when that is done, what is here of it, and ends the app.</summary>
    public void DelUserData(Action? ac)
    {
        var confirmation = Global.SHA1(ZuzuApp.Preferences.Text("UID") + ZuzuApp.Settings.DeletionSalt);
        Run(ToolKit.PostHttp(Http.deluserdata, new() { ["sha1"] = confirmation }, request =>
        {
            if (!request.Succeeded)
            {
                ShowTip.Instance.ShowMessageDelayHide("账号删除失败");
                return;
            }
            UORMgr.Instance1?.Forget(Global.userInfo.UID);
            ForgetUnsent();
            Leave();
            ac?.Invoke();
        }, true));
    }

    /// <summary>Drops what the server has not got yet of a child who cannot come back to send it.</summary>
    internal void ForgetUnsent()
    {
        Answers.Clear();
        PreferencesFactory.DeleteAll();
    }

    /// <summary>Takes the child off this device and ends the app, which writes nothing back until then.</summary>
    internal void Leave()
    {
        Global.userInfo.UID = "";
        ZuzuApp.Preferences.Close();
        Engine.Quit();
    }
}
