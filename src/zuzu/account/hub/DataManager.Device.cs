using Stage;

namespace Zuzu;

/// <content>What concerns this device, and the end of an account.</content>
public partial class DataManager
{
    private const string DeletionAsked = "deletion_asked";

    /// <summary>The server was asked to delete the account, and nobody has heard whether it did.</summary>
    internal static bool DeletionIsOpen => ZuzuApp.Preferences.Has(DeletionAsked);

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
        ZuzuApp.Preferences.Set(DeletionAsked, 1);
        ZuzuApp.Preferences.Save();
        Run(ToolKit.PostHttp(Http.deluserdata, new() { ["sha1"] = confirmation }, request =>
        {
            if (request.Succeeded)
                End(true);
            else
                AskWhetherDeleted(End);
        }, true));

        void End(bool? isDeleted)
        {
            if (isDeleted != true)
            {
                ShowTip.Instance.ShowMessageDelayHide("账号删除失败");
                return;
            }
            Erase();
            Leave();
            ac?.Invoke();
        }
    }

    /// <summary>Finds out what came of a deletion without an answer. Where the account is gone, nobody is here any more.</summary>
    /// <param name="settled">Not called as long as the server does not say.</param>
    internal Routine SettleDeletion(Action settled) => AskWhetherDeleted(isDeleted =>
    {
        if (isDeleted == null)
            return;
        if (isDeleted == true)
        {
            Erase();
            ShowTip.Instance.ShowPanelMessage("账号已经注销，学习记录都清除了。\n现在可以重新开始！", null, "注销账号", "知道了");
        }
        ZuzuApp.Preferences.Delete(DeletionAsked);
        settled();
    });

    /// <summary>The server gives a new token to those it knows. What is no answer of its own says nothing.</summary>
    private Routine AskWhetherDeleted(Action<bool?> answered) =>
        Run(ToolKit.PostHttp(Http.patkour_token, new() { ["key"] = Global.apikey }, request => answered(request.Code switch
        {
            "404" => true,
            "200" or "403" => false,
            _ => null,
        }), true));

    /// <summary>Takes the child off this device with all that it has not sent.</summary>
    private void Erase()
    {
        UORMgr.Instance1?.Forget(Global.userInfo.UID);
        ForgetUnsent();
        Global.userInfo.UID = "";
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
