namespace Zuzu;

/// <content>Signing in with what the user has elsewhere.</content>
public partial class ThirdPartyTool
{
    /// <summary>The phone can say its number.</summary>
    public bool OnekeyLoginBool { get; private set; }

    public bool IsWXClientValid() => Offers(SignInWay.WeChat);

    /// <summary>Tells who the user is in WeChat; nothing when they would not say.</summary>
    public void LoginWithWX(Action<Dictionary<string, string>> callback)
    {
        if (IsWXClientValid())
            Ask(SignInWay.WeChat, callback);
        else
        {
            ShowTip.Instance.EndWaiting();
            ShowTip.Instance.ShowMessageDelayHide("您还没有安装微信");
        }
    }

    /// <inheritdoc cref="LoginWithWX"/>
    public void LoginWithHW(Action<Dictionary<string, string>> callback) => Ask(SignInWay.Huawei, callback);

    /// <summary>Finds out whether the phone can say its number.</summary>
    public void InitOneKeylogin(Action? callback)
    {
        OnekeyLoginBool = Offers(SignInWay.PhoneNumber);
        callback?.Invoke();
    }

    /// <summary>Has the phone say its number; the answer is an <see cref="onekeyLogin"/>.</summary>
    public void OneKeylogin()
    {
        if (ZuzuApp.Settings.SignIn is { } service)
            service.Ask(SignInWay.PhoneNumber, Tell);
        else
            Tell(null);

        static void Tell(Dictionary<string, string>? number) =>
            Nimbo_Messager.Instance.TriggerMessage(new onekeyLogin(number != null, number?["token"] ?? "", number?["appkey"] ?? ""));
    }

    private static bool Offers(SignInWay way) => ZuzuApp.Settings.SignIn?.Offers(way) == true;

    private static void Ask(SignInWay way, Action<Dictionary<string, string>> callback) => ZuzuApp.Settings.SignIn?.Ask(way, user =>
    {
        if (user != null)
            callback(user);
    });
}
