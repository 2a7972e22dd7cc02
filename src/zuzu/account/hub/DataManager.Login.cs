namespace Zuzu;

/// <content>Logging in with the number that the phone has from its carrier.</content>
public partial class DataManager
{
    /// <summary>Logs in with what the phone has said.</summary>
    public bool OnekeyLoginResult(BaseMessage message)
    {
        if (message is onekeyLogin { logintype: true } number)
            Run(ToolKit.PostHttp(Http.onekeylogin, OnekeyFields(number), TakeOnekeyLogin, showTip: true));
        else
            ShowTip.Instance.ShowMessageDelayHide("一键登录失败");
        return true;
    }

    /// <summary>Fetches what belongs to the child who has logged in, and closes the login.</summary>
    public void LoginSuccess() => FetchAfterLogin(static () =>
    {
        HomeCourseDataManger.Instance.get_home_course_show(null, isclear: true);
        LoginPanel.simpleHide();
    });

    /// <summary>Covers the page until the server's copy of the store is here.</summary>
    internal static void FetchAfterLogin(Action then)
    {
        ShowTip.Instance.ShowCellLoadingobj();
        PreferencesFactory.DownLoadData(_ =>
        {
            ShowTip.Instance.EndWaiting();
            then();
        });
    }

    private static Dictionary<string, object> OnekeyFields(onekeyLogin number) => new()
    {
        ["token"] = number.logintoken,
        ["appkey"] = number.loginappkey,
        ["babyname"] = Global.userInfo.Name,
        ["sex"] = Global.userInfo.Sex == "男" ? 1 : 0,
        ["birthday"] = Global.userInfo.BirthDay,
        ["invite"] = MainUserInfo.DefaultInvite,
        ["app_v"] = Global.version,
        ["study_stage"] = "",
    };

    private void TakeOnekeyLogin(WebRequest reply)
    {
        if (reply is not { Succeeded: true, Data: { } account })
        {
            ShowTip.Instance.ShowMessageDelayHide("一键登录失败");
            return;
        }
        ShowTip.Instance.ShowMessageDelayHide("一键登录成功");
        SaveUserData(account, MainManager.Instance.isshowpasswordpage ? 1 : 0);
        LoginSuccess();
    }
}
