using Stage;

namespace Zuzu;

/// <content>Signing in with what the user has elsewhere.</content>
public partial class ThirdPartyTool
{
    private Action<Dictionary<string, string>>? LoginCallBack;
    private Action? loginRefused;
    private Action? OnekeyLoginBack;

    /// <summary>The phone can say its number.</summary>
    public bool OnekeyLoginBool { get; private set; }

    /// <summary>What WeChat knows the app by.</summary>
    public string AppId => Device.WeChatAppId;

    /// <summary>Never logged or shown.</summary>
    private string AppSecret => Device.WeChatAppSecret;

    public bool IsWXClientValid() => Offers(SignInWay.WeChat);

    /// <summary>
    /// Tells "openid", "unionid", "nickname" and "headimgurl" of the user in WeChat; "refused" hears when they would not say.
    /// </summary>
    public void LoginWithWX(Action<Dictionary<string, string>> callback, Action? refused = null)
    {
        if (!IsWXClientValid())
        {
            (refused ?? ShowTip.Instance.EndWaiting)();
            ShowTip.Instance.ShowMessageDelayHide("您还没有安装微信");
            refused = null;
        }
        (LoginCallBack, loginRefused) = (callback, refused);
        Device.SignIn?.Ask(SignInWay.WeChat, LoginResult);
    }

    /// <summary>Tells the user's "unionid"; "refused" hears when they would not say.</summary>
    public void LoginWithHW(Action<Dictionary<string, string>> callback, Action? refused = null)
    {
        (LoginCallBack, loginRefused) = (callback, refused);
        if (Offers(SignInWay.Huawei))
        {
            Device.SignIn!.Ask(SignInWay.Huawei, HWLoginResult);
            return;
        }
        refused?.Invoke();
        ShowTip.Instance.ShowMessageDelayHide("这里不能用华为账号登录");
    }

    /// <summary>Has a callback hear whenever it is found out whether the phone can say its number.</summary>
    /// <param name="type">1 finds it out now.</param>
    public void InitOneKeylogin(Action? callback, int type)
    {
        OnekeyLoginBack = callback;
        if (type == 1)
            OnekeyLoginInitResult(Offers(SignInWay.PhoneNumber) ? "1" : "0");
    }

    /// <summary>Has the phone say its number; the answer is an <see cref="onekeyLogin"/>.</summary>
    public void OneKeylogin()
    {
        if (Device.SignIn is { } service)
            service.Ask(SignInWay.PhoneNumber, OnekeyLoginToken);
        else
            OnekeyLoginToken("");
    }

    /// <inheritdoc cref="SignInWay.WeChat"/>
    public void LoginResult(string code)
    {
        if (code is "1" or "2")
            loginRefused?.Invoke();
        else if (LoginCallBack != null)
            Engine.Start(AskWeChatWhoItIs(code), this);
    }

    /// <inheritdoc cref="SignInWay.Huawei"/>
    public void HWLoginResult(string unionid)
    {
        if (unionid != "0")
            LoginCallBack?.Invoke(new() { ["unionid"] = unionid });
        else
            loginRefused?.Invoke();
    }

    /// <summary>Whether the phone can say its number: "0" when it cannot.</summary>
    public void OnekeyLoginInitResult(string result)
    {
        OnekeyLoginBool = result != "0";
        OnekeyLoginBack?.Invoke();
    }

    /// <inheritdoc cref="SignInWay.PhoneNumber"/>
    public void OnekeyLoginToken(string result) => Nimbo_Messager.Instance.TriggerMessage(
        result.Split(' ') is [var token, var appkey] ? new onekeyLogin(true, token, appkey) : new onekeyLogin(false, "", ""));

    private static bool Offers(SignInWay way) => Device.SignIn?.Offers(way) == true;

    /// <summary>The code buys a pass, and the pass opens the user's profile.</summary>
    private IEnumerator<Wait> AskWeChatWhoItIs(string code)
    {
        Dictionary<string, string>? pass = null, user = null;
        yield return AskWeChat("/sns/oauth2/access_token", new()
        {
            ["appid"] = AppId,
            ["secret"] = AppSecret,
            ["code"] = code,
            ["grant_type"] = "authorization_code",
        }, ["access_token", "openid"], answer => pass = answer);
        if (pass != null)
            yield return AskWeChat("/sns/userinfo", pass, ["openid", "unionid", "nickname", "headimgurl"], who => user = who);
        if (user != null)
            LoginCallBack?.Invoke(user);
        else
        {
            loginRefused?.Invoke();
            ShowTip.Instance.ShowMessageDelayHide("微信授权失败", 2);
        }
        Global.shareService.TellOfUser(user);
    }

    /// <summary>Hands over the wanted members of the answer, if it has them all.</summary>
    private Wait AskWeChat(
        string path, Dictionary<string, string> query, string[] wanted, Action<Dictionary<string, string>> then)
    {
        var address = new HttpGetMode(Device.WeChatApi, path);
        foreach (var (name, value) in query)
            address.addParam(name, value);
        return Wait.For(Engine.Start(ToolKit.GetHttp(address.Url, reply =>
        {
            if (reply is { Status: 200, Json: { } answer } && wanted.All(name => answer.Get(name) != null))
                then(wanted.ToDictionary(name => name, name => answer.Text(name)));
        }, showTip: true), this));
    }
}
