using Stage;

namespace Zuzu;

/// <summary>Parents log in or sign up here by phone number and a code sent to it.</summary>
public partial class LoginPanel : SingleFrameworkWithTemplate<LoginPanel>
{
    private const int ShortestCode = 4;
    private const string Unknown = "发生未知错误";

    [Child("LoginPanel")] private SceneObject loginPanel = null!;
    [Child("LoginPanel/input_phone")] private Field input_phone = null!;
    [Child("LoginPanel/input_code")] private Field input_code = null!;
    [Child("LoginPanel/WhatStays")] private SceneObject whatStays = null!;
    [Child("LoginPanel/btn_getCode")] private Button btn_getCode = null!;
    [Child("LoginPanel/btn_login")] private Button btn_login = null!;
    [Child("Tran/Toggle_Agree")] private Toggle Toggle_Agree = null!;
    [Child("Tran/Toggle_Agree_Tip")] private SceneObject agreeTip = null!;
    [Child("Tran/btn_agreement1")] private Button btn_agreement1 = null!;
    [Child("Tran/btn_agreement2")] private Button btn_agreement2 = null!;
    [Child("Tran/btn_agreement3")] private Button btn_agreement3 = null!;
    [Child("LoginPanel/btn_phone")] private Button btn_phone = null!;
    [Child("btn_phone1")] private Button btn_phone1 = null!;

    private CodeCountdown countdown = null!;
    private bool hasToldOfLogin;
    private Action? leave;

    /// <summary>Somebody has logged in, and what belongs to the child is here.</summary>
    public Action? LoginSuccessAction { get; set; }

    /// <summary>Shows the login over a page.</summary>
    /// <param name="then">Goes on with the account that has logged in.</param>
    /// <param name="leave">Goes on without; null: there is no way back.</param>
    public static void Open(SceneObject? page, Action then, Action? leave = null)
    {
        simpleShow(page);
        var panel = Instance;
        (panel.LoginSuccessAction, panel.leave) = (then, leave);
        panel.btn_phone1.Object.Visible = leave != null;
    }

    public override void Init()
    {
        Global.IsFirstInMianPage = false;
        countdown = new(input_phone, input_code, btn_getCode);
        input_phone.Changed.Add(_ => CheckFields());
        input_code.Changed.Add(_ => CheckFields());
        Toggle_Agree.Changed.Add(OnToggle_Agree);
        btn_getCode.Clicked.Add(hidezuzuTween);
        btn_getCode.Clicked.Add(GetAuthCode_onClick);
        btn_login.Clicked.Add(Login_onClick);
        btn_agreement1.Clicked.Add(ShowUserAgreement);
        btn_agreement2.Clicked.Add(ShowPrivacyPolicy);
        btn_agreement3.Clicked.Add(static () => DataManager.Instance.OpenUrl(Http.kidprivacypolicy));
        btn_phone.Clicked.Add(PhoneLogin);
        btn_phone1.Clicked.Add(GoBack);
        InitWays();
        InitBindPage();
        InitNamePage();
        CheckFields();
    }

    public static void ShowLoginTip(string text) => ShowTip.Instance.ShowMessageDelayHide(text);

    /// <summary>Whether the parent agrees; one who has not yet is shown where.</summary>
    public bool CheckToggle_Agree()
    {
        if (Toggle_Agree.IsOn)
        {
            if (AgreementTip.TellOfConsent())
                SaveShareSDK.Make();
            return true;
        }
        Toggle_Agree.Object.Shake(10, 0.5);
        agreeTip.Visible = true;
        Engine.Motions.Call(2, () => agreeTip.Visible = false);
        return false;
    }

    /// <summary>What needs a parent's consent begins with it.</summary>
    public void OnToggle_Agree(bool agrees)
    {
        if (!agrees)
            return;
        ThirdPartyTool.Instance.InitAllSdk(1);
        ThirdPartyTool.Instance.InitOneKeylogin(OfferOneKey, 1);
    }

    public void Close()
    {
        CloseScanView();
        hide();
    }

    /// <summary>Logs in with the number that the phone has from its carrier.</summary>
    public void PhoneLogin()
    {
        if (CheckToggle_Agree())
            ThirdPartyTool.Instance.OneKeylogin();
    }

    /// <summary>Has a code sent to the phone.</summary>
    public void GetAuthCode_onClick()
    {
        if (CheckToggle_Agree())
            AskForCode(input_phone.Text, sent: () => countdown.Start(this));
    }

    public void Login_onClick()
    {
        if (!CheckToggle_Agree())
            return;
        var parame = AboutTheChild();
        (parame["mobile"], parame["code"]) = (input_phone.Text, input_code.Text);
        Engine.Start(ToolKit.PostHttp(Http.mobilelogin, parame, TakeLogin, showTip: true), this);
    }

    /// <summary>One store wants the agreement asked for once more here.</summary>
    protected override void OnFirstFrame()
    {
        Object.Name = "LoginPager";
        if (Global.market != "appstore")
            return;
        Library.Template("Tips/agreement").Copy(Object).Get<AgreementTip>()!.AgreeAction = () =>
        {
            if (MainManager.Instance.isUpdateOver)
                ThirdPartyTool.Instance.InitOneKeylogin(OfferOneKeyOrScan, 0);
        };
    }

    /// <summary>Nothing is left of whoever was here before, and where nobody has learned anything, nothing is said of that.</summary>
    protected override void OnShown()
    {
        hasToldOfLogin = false;
        whatStays.Visible = Global.userInfo.UID != "";
        foreach (var field in Object.All<Field>())
            field.Text = "";
        LeaveScanPage();
        Say(Greeting);
    }

    /// <summary>Closing the panel leads on after a login; a panel that goes with its page leads nowhere.</summary>
    protected override void OnHidden()
    {
        StopAwaitingService();
        isneedOpenwechat = false;
        if (isShow() || !Global.userInfo.IsRegister)
            return;
        if (WorldsManager.Instance1 is not { } notices)
        {
            TellOfLogin();
            return;
        }
        Object.Remove();
        DataManager.FetchAfterLogin(() =>
            HomeCourseDataManger.Instance.get_home_course_show(() => GoOnAtHome(notices), isclear: true));
    }

    private static void GoOnAtHome(WorldsManager notices)
    {
        if (notices.Removed)
            return;
        MainPageUI.Inst?.ShowAccount();
        notices.ResetMessage("");
        HomeNotice.Begin(HomeNotice.Grade);
    }

    private void TellOfLogin()
    {
        if (hasToldOfLogin)
            return;
        hasToldOfLogin = true;
        LoginSuccessAction?.Invoke();
    }

    private void GoBack()
    {
        Close();
        leave?.Invoke();
    }

    private void ShowPage(SceneObject page)
    {
        foreach (var each in (SceneObject[])[loginPanel, passwordPage, namePage, wechatObj, BindPanel])
            each.Visible = each == page;
        btn_bind_close.Object.Visible = page == BindPanel;
    }

    private void OfferOneKey() =>
        btn_phone.Object.Visible = ThirdPartyTool.Instance.OnekeyLoginBool && MainManager.Instance.isUpdateOver;

    /// <summary>A tablet that cannot say a phone number shows the code to scan by itself.</summary>
    private void OfferOneKeyOrScan()
    {
        OfferOneKey();
        if (Global.isPad && !ThirdPartyTool.Instance.OnekeyLoginBool && MainManager.Instance.isUpdateOver)
            WeChatLogin_onClick();
    }

    private void AskForCode(string phone, Action? sent = null, Action? refused = null) =>
        Engine.Start(ToolKit.PostHttp(Http.getmobilecode, new() { ["mobile"] = phone }, reply =>
        {
            if (reply.Status is 0 or >= 400)
            {
                ShowLoginTip("验证码发送失败");
                return;
            }
            if (reply.Succeeded || reply.Message != "")
                ShowLoginTip(reply.Succeeded ? "验证码发送成功" : reply.Message);
            (reply.Succeeded ? sent : refused)?.Invoke();
        }, showTip: true), this);

    private static Dictionary<string, object> AboutTheChild() => new()
    {
        ["sex"] = Global.userInfo.Sex == "男" ? "1" : "0",
        ["birthday"] = Global.userInfo.BirthDay,
        ["invite"] = MainUserInfo.DefaultInvite,
        ["app_v"] = Global.version,
    };

    private void TakeLogin(WebRequest reply)
    {
        if (reply.Status is 0 or > 299)
            ShowLoginTip(Unknown);
        else if (reply.Code is "200" or "201" && reply.Data is { } account && MainManager.Instance.isshowpasswordpage)
            AskPassword(account, PhonePages);
        else if (reply is { Code: "200", Data: { } user })
            Enter(user, isNew: reply.Message != "登录");
        else
            ShowLoginTip(reply.Message is { Length: > 0 } reason ? reason : Unknown);
    }

    private void Enter(JsonData account, bool isNew)
    {
        DataManager.Instance.SaveUserData(account, isNew ? 1 : 0);
        ShowLoginTip(isNew ? "注册成功" : "登录成功");
        LoginSuccess();
    }

    /// <summary>Fetches what belongs to the child, then leads on; the panel stays while nobody waits for that.</summary>
    public void LoginSuccess()
    {
        UORMgr.Instance.AddOperation(OperationId.loginIn);
        DataManager.FetchAfterLogin(() =>
        {
            if (LoginSuccessAction == null)
                return;
            TellOfLogin();
            hide();
        });
    }

    private void CheckFields() => btn_login.Interactable = countdown.HasPhone && input_code.Text.Length >= ShortestCode;
}
