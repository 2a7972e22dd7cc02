using Stage;

namespace Zuzu;

/// <content>Logging in with WeChat or a Huawei account: the service says who it is, and the server whether it knows them.</content>
public partial class LoginPanel
{
    private const string NoNetwork = "网络异常";
    private const float WeChatAlone = -8, WeChatBesideHuawei = 135;

    [Child("LoginPanel/Ways/btn_weChat")] private Button btn_weChat = null!;
    [Child("LoginPanel/Ways/btn_huawei")] private Button btn_huawei = null!;
    [Child("LoginPanel/Ways/btn_apple")] private SceneObject btn_apple = null!;

    /// <summary>Who is logging in, from the start of one way until that of the next.</summary>
    private Dictionary<string, object> wechatResult = [];
    private bool ishuawei;
    private bool awaitsService;

    /// <summary>A phone asks its WeChat app; a tablet shows a code to scan.</summary>
    public void WeChatLogin_onClick()
    {
        if (!CheckToggle_Agree())
            return;
        if (Global.isPad)
        {
            OpenScanPage();
            return;
        }
        AwaitService();
        ThirdPartyTool.Instance.LoginWithWX(WechatCheck, StopAwaitingService);
    }

    public void HuaweiLogin_onClick()
    {
        if (!CheckToggle_Agree())
            return;
        AwaitService();
        ThirdPartyTool.Instance.LoginWithHW(user => onHWSignIn(user["unionid"]), StopAwaitingService);
    }

    /// <summary>Goes on with a Huawei account.</summary>
    public void onHWSignIn(string unionid) => Check(new() { ["unionid"] = unionid }, isHuawei: true);

    /// <summary>Goes on with whom the sharing service has authorised; where it names nobody, WeChat is asked.</summary>
    public void OnAuthResultHandler(int reqID, ResponseState state, ShareTarget type, IReadOnlyDictionary<string, string>? result)
    {
        if (state is ResponseState.Begin or ResponseState.BeginUpload)
            return;
        StopAwaitingService();
        if (state == ResponseState.Fail)
            ShowLoginTip("登录失败");
        else if (state == ResponseState.Success && result is { Count: > 0 })
            WechatCheck(result);
        else if (state == ResponseState.Success)
            ThirdPartyTool.Instance.LoginWithWX(WechatCheck, StopAwaitingService);
    }

    /// <summary>Who comes back from another app without an answer gets the page back, too.</summary>
    protected override void OnFocus(bool gained)
    {
        if (gained)
            StopAwaitingService();
    }

    private void InitWays()
    {
        btn_weChat.Clicked.Add(WeChatLogin_onClick);
        btn_huawei.Clicked.Add(HuaweiLogin_onClick);
        btn_phoneSms.Clicked.Add(LeaveScanPage);
        btn_weChat.Object.Children[0].Visible = btn_apple.Children[0].Visible = MainManager.Instance.isUpdateOver;
        var hasHuawei = btn_huawei.Object.Visible = Global.market == ThirdPartyTool.HuaweiStore;
        btn_weChat.Object.At = btn_weChat.Object.At with { X = hasHuawei ? WeChatBesideHuawei : WeChatAlone };
    }

    private void AwaitService()
    {
        if (!awaitsService)
            ShowTip.Instance.ShowCellLoadingobj();
        awaitsService = true;
    }

    private void StopAwaitingService()
    {
        if (awaitsService)
            ShowTip.Inst?.EndWaiting();
        awaitsService = false;
    }

    private void WechatCheck(IReadOnlyDictionary<string, string> user) =>
        Check(user.ToDictionary(static told => told.Key, static told => (object)told.Value), isHuawei: false);

    /// <summary>An answer that comes after the panel was closed logs nobody in.</summary>
    private void Check(Dictionary<string, object> identity, bool isHuawei)
    {
        StopAwaitingService();
        if (Removed || !isShow())
            return;
        (wechatResult, ishuawei) = (identity, isHuawei);
        SendIdentity(isHuawei ? Http.huawei_check : Http.wechat_check, TakeCheck);
    }

    private void SendIdentity(string url, Action<WebRequest> then) =>
        Engine.Start(ToolKit.PostHttp(url, new(wechatResult), then, showTip: true), this);

    private void TakeCheck(WebRequest reply)
    {
        if (reply.Status is 0 or >= 400)
            Refuse(NoNetwork);
        else if (reply is not { Code: "200", Data: { } data })
            Refuse(reply.Message is { Length: > 0 } reason ? reason : Unknown);
        else if (reply.Message == "登录")
            Enter(data, isNew: false);
        else
            WelcomeNewcomer(data);
    }

    private void Refuse(string reason)
    {
        ShowLoginTip(reason);
        LeaveScanPage();
    }

    private void WelcomeNewcomer(JsonData known)
    {
        if (wechatResult.Remove("unionidcode"))
            wechatResult["unionid"] = known.Text("unionid");
        if (MainManager.Instance.registerNeedPhone)
            BindPhoneNum();
        else
            Bind_onClick();
    }
}
