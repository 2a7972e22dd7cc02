namespace Zuzu;

/// <content>What concerns this device, and the end of an account.</content>
public partial class DataManager
{
    /// <summary>What the data folder holds of its child, beside the device's preferences and the cache.</summary>
    private static string[] FilesOfUser =>
    [
        Path.GetFileName(Global.filePath) + "*", Path.GetFileName(LogPath) + "*", ZuzuApp.PreferencesFile + ".broken",
        "IconCutT.jpg", "ScreenShotIcon.png", "myphoto", "sharetexture", Http.RecordDirname,
    ];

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

    /// <summary>Deletes the account on the server; only when that is done, what the device keeps of it, and ends the app.</summary>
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
            ForgetUser();
            Engine.Quit();
            ac?.Invoke();
        }, true));
    }

    /// <summary>Leaves nothing of the user on this device, and lets nothing be written back before the app ends.</summary>
    internal void ForgetUser()
    {
        if (Global.userInfo.UID != "")
            MediaCache.Clear(named: Global.userInfo.UID);
        ZuzuApp.Preferences.DeleteAll();
        PreferencesFactory.DeleteAll();
        answers.BelongTo("");
        var data = new DirectoryInfo(ZuzuApp.Settings.DataFolder);
        foreach (var entry in FilesOfUser.SelectMany(pattern => data.GetFileSystemInfos(pattern)))
            if (entry is DirectoryInfo folder)
                folder.Delete(recursive: true);
            else
                entry.Delete();
        ZuzuApp.Preferences.Close();
    }
}
