using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>Parents log in or sign up here by phone number and a code sent to it.</summary>
public partial class LoginPanel : SingleFrameworkWithTemplate<LoginPanel>
{
    private const int PhoneLength = 11;
    private const int ShortestCode = 4;
    private const int SecondsToNextCode = 60;
    private const string GetCode = "获取验证码";
    private const string Unknown = "发生未知错误";

    [Child("LoginPanel")] private SceneObject loginPanel = null!;
    [Child("LoginPanel/input_phone")] private Field input_phone = null!;
    [Child("LoginPanel/input_code")] private Field input_code = null!;
    [Child("LoginPanel/btn_getCode")] private Button btn_getCode = null!;
    [Child("LoginPanel/btn_getCode/Text")] private Label txt_codeTimer = null!;
    [Child("LoginPanel/btn_login")] private Button btn_login = null!;
    [Child("Tran/Toggle_Agree")] private Toggle Toggle_Agree = null!;
    [Child("Tran/Toggle_Agree_Tip")] private SceneObject agreeTip = null!;
    [Child("Tran/btn_agreement1")] private Button btn_agreement1 = null!;
    [Child("Tran/btn_agreement2")] private Button btn_agreement2 = null!;
    [Child("Tran/btn_agreement3")] private Button btn_agreement3 = null!;
    [Child("Tran/zuzuicon")] private Puppet zuzuicon = null!;

    /// <summary>What the mascot says: 0 welcome.</summary>
    public List<Clip> AllAudioClips = [];

    private Motion? countdown;
    private int timer;

    /// <summary>Somebody has logged in, and what belongs to the child is here.</summary>
    public Action? LoginSuccessAction { get; set; }

    public override void Init()
    {
        Global.IsFirstInMianPage = false;
        input_phone.Changed.Add(_ => StopCountdown());
        input_code.Changed.Add(_ => CheckFields());
        Toggle_Agree.Changed.Add(OnToggle_Agree);
        btn_getCode.Clicked.Add(GetAuthCode_onClick);
        btn_login.Clicked.Add(Login_onClick);
        btn_agreement1.Clicked.Add(static () => WebviewUI.Instance.OpenWebviewWithRectobj(Http.userprivacypolicy));
        btn_agreement2.Clicked.Add(static () => PrivacyViewUI.Instance.OpenWebviewWithRectobj());
        btn_agreement3.Clicked.Add(static () => DataManager.Instance.OpenUrl(Http.kidprivacypolicy));
        InitPasswords();
        CheckFields();
    }

    public static void ShowLoginTip(string text) => ShowTip.Instance.ShowMessageDelayHide(text);

    /// <summary>Whether the parent agrees; one who has not yet is shown where.</summary>
    public bool CheckToggle_Agree()
    {
        if (Toggle_Agree.IsOn)
        {
            if (ZuzuApp.Preferences.Int("agreement_Tip") == 1)
                ZuzuApp.Preferences.Set("agreement_Tip", 2);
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
        if (agrees)
            ThirdPartyTool.Instance.InitAllSdk(1);
    }

    public void Close() => hide();

    /// <summary>Has a code sent to the phone.</summary>
    public void GetAuthCode_onClick()
    {
        if (!CheckToggle_Agree())
            return;
        Engine.Start(ToolKit.PostHttp(Http.getmobilecode, new() { ["mobile"] = input_phone.Text }, reply =>
        {
            if (reply.Status is 0 or >= 400)
                ShowLoginTip("验证码发送失败");
            else if (!reply.Succeeded)
                ShowLoginTip(reply.Message);
            else
            {
                ShowLoginTip("验证码发送成功");
                StartCountdown();
            }
        }, showTip: true), this);
    }

    public void Login_onClick()
    {
        if (!CheckToggle_Agree())
            return;
        var user = Global.userInfo;
        var parame = new Dictionary<string, object>
        {
            ["mobile"] = input_phone.Text,
            ["code"] = input_code.Text,
            ["sex"] = user.Sex == "男" ? "1" : "0",
            ["birthday"] = user.BirthDay,
            ["invite"] = MainUserInfo.DefaultInvite,
            ["app_v"] = Global.version,
        };
        Engine.Start(ToolKit.PostHttp(Http.mobilelogin, parame, TakeLogin, showTip: true), this);
    }

    protected override void OnShown()
    {
        if (AllAudioClips.Count == 0)
            return;
        AudioManager.Instance.PlayAudio(AllAudioClips[0], AudioUIType.basics, 1);
        zuzuicon.Play("1talk", loop: true);
        Engine.Motions.Call(AllAudioClips[0].Length, () => zuzuicon.Play("idle", loop: true));
    }

    protected override void OnHidden() => AudioManager.Instance1?.StopUIAudio();

    private void TakeLogin(WebRequest reply)
    {
        if (reply.Status is 0 or > 299)
            ShowLoginTip(Unknown);
        else if (reply.Code is "200" or "201" && reply.Data is { } account && MainManager.Instance.isshowpasswordpage)
            AskPassword(account);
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

    /// <summary>Fetches what belongs to the child, then leads on.</summary>
    public void LoginSuccess()
    {
        Global.userInfo.IsRegister = true;
        UORMgr.Instance.AddOperation(OperationId.loginIn);
        ShowTip.Instance.StartWaiting("请稍候...", null);
        PreferencesFactory.DownLoadData(_ =>
        {
            ShowTip.Instance.EndWaiting();
            hide();
            LoginSuccessAction?.Invoke();
        });
    }

    private void CheckFields()
    {
        var isPhone = input_phone.Text.Length == PhoneLength;
        btn_getCode.Interactable = isPhone && timer == 0;
        btn_login.Interactable = isPhone && input_code.Text.Length >= ShortestCode;
    }

    private void StartCountdown()
    {
        timer = SecondsToNextCode;
        CheckFields();
        countdown = Engine.Motions.Repeat(0, 1, () =>
        {
            if (--timer == 0)
                StopCountdown();
            else
                txt_codeTimer.Text = string.Create(CultureInfo.InvariantCulture, $"倒计时 {timer} s");
        });
    }

    private void StopCountdown()
    {
        countdown?.Kill();
        timer = 0;
        txt_codeTimer.Text = GetCode;
        CheckFields();
    }
}
