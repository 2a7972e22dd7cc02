using System.Globalization;
using Stage;

namespace Zuzu;

/// <content>The steps of the start that need the server.</content>
public sealed partial class LoadingPage
{
    /// <summary>What the server calls its bundle of tables.</summary>
    private const string ConfigVersions = "ConfigVersions";

    /// <summary>First steps: the device's services, and the edition of the tables.</summary>
    public void NextAwake()
    {
        Inst = this;
        UORMgr.Instance.AddOperation(OperationId.launchApp);
        if (ZuzuApp.Settings.TesterMark is { Length: > 0 } mark && Global.userInfo.Invite.Contains(mark))
            Http.UseTestContent();
        SaveShareSDK.Make();
        Global.SetRequestedLandscapeOrientation();
        ThirdPartyTool.Instance.InitAllSdk(0);
        U.Log($"idfa=========={DataManager.Instance.idfa}");
        U.Log($"SDK_INT=========={Global.SDK_INT}");
        huawei.Visible = huawei1.Visible = Global.market == ThirdPartyTool.HuaweiStore;
        ShowFirstRun();
        var version = "";
        Ask(ErrorCode.EditionSlow, answered => DataManager.Instance.GetWord(word =>
        {
            version = word;
            answered();
        }, ConfigVersions), () => OnStartCom(version));
    }

    /// <summary>Loads tables, content and lessons, while the server says what it knows of this version.</summary>
    public void OnStartCom(string configVersions)
    {
        Nimbo_Messager.Instance.AddListener<GameManagerLoadMessage>(loadGameManager);
        MainManager.Instance.FirstInit(configVersions);
        PreferencesFactory.Load();
        DataManager.Instance.GetAllGameConfigData(() => gameConfig = true);
        checkoutVersions();
    }

    /// <summary>Asks the server about this version of the app: it may have to be replaced first.</summary>
    public void checkoutVersions()
    {
        LoadText.Text = "正在验证版本信息, 请稍候...";
        ErrorUI.Instance.SetMsg(ErrorCode.VersionSlow, force: false);
        Engine.Start(ToolKit.PostHttp(Http.GetUpdateInfo, [], reply =>
        {
            ErrorUI.Instance.CallOffMsgTip(ErrorCode.VersionSlow);
            U.Log($"版本--{Secrets.Mask(reply.Text)}");
            if (reply.Status != 200)
                ErrorUI.Instance.SetMsg(ErrorCode.VersionRefused, force: true);
            else if (reply is { Code: "200", Data: { } version })
                TakeVersion(version);
            else
            {
                loginbeforeswitch |= !Global.IsGm();
                checkUser();
            }
        }, showTip: true), this);
    }

    /// <summary>Finds out who plays: somebody known, a new account, or a parent who logs in.</summary>
    public void checkUser()
    {
        if (Global.userInfo.IsRegister || !loginbeforeswitch && Global.userInfo.UID != "")
            EnterMainPage();
        else if (loginbeforeswitch)
            LogIn();
        else
            SignUp();
    }

    /// <summary>Fetches all that belongs to the child. Its own store comes first: the other answers count what was not sent the last time.</summary>
    public void EnterMainPage()
    {
        ShowTip.Instance.ShowCellLoadingobj();
        ErrorUI.Instance.SetMsg(ErrorCode.PreferencesSlow, force: false);
        DataManager.ExchangeProgress(() =>
        {
            ErrorUI.Instance.CallOffMsgTip(ErrorCode.PreferencesSlow);
            Arrive(ref getUserData);
            Ask(ErrorCode.NoHomePage, answered => DataManager.Instance.get_home_course_show(_ => answered(), isclear: false), () => Arrive(ref getHomeData),
                static () => DataManager.Instance.HomePageError);
            Engine.Start(FetchUser(), this);
        });
    }

    /// <summary>The page is covered until the child's store and its home page have both come.</summary>
    private void Arrive(ref bool isThere)
    {
        isThere = true;
        if (getUserData && getHomeData)
            ShowTip.Instance.EndWaiting();
    }

    /// <summary>When the user's record cannot be fetched, the one from last time counts.</summary>
    private IEnumerator<Wait> FetchUser()
    {
        yield return Wait.For(HomeCourseDataManger.Instance.get_UserInfo(static () => { }));
        getUserInfo = true;
    }

    private void TakeVersion(JsonData version)
    {
        bool IsOn(string name) => version.Text(name) == "1";

        LoadText.Object.Visible = !isFirstRun;
        LoadText1.Object.Visible = isFirstRun;
        var main = MainManager.Instance;
        main.isUpdateOver = true;
        main.registerShowBindPhone = IsOn("isshowbindphonepage");
        main.isshowpasswordpage = IsOn("isshowpasswordpage");
        main.registerNeedPhone = IsOn("registeredswitch");
        main.exchangeswitch = IsOn("exchangeswitch");
        main.UpdateUrl = version.Text("link");
        main.UpdateDec = version.Text("desc");
        loginbeforeswitch = IsOn("loginbeforeswitch");
        if (version.Text("serverts") is { Length: > 0 } now)
            NetTimeManager.Instance.SetTime(now);

        ThirdPartyTool.Instance.CheckUpdatePop(IsOn("forceswitch"));
        if (IsOn("forceswitch"))
            ShowForcedUpdate_Result(main.UpdateDec, GetUpdate, "更新提醒", "前往下载");
        else if (IsOn("noticeswitch"))
            ShowUpdate_Result(main.UpdateDec, GetUpdate, checkUser, "更新提醒", "前往下载", "我知道了");
        else
            checkUser();
    }

    private void GetUpdate()
    {
        DataManager.Instance.OpenUrl(MainManager.Instance.UpdateUrl);
        checkoutVersions();
    }

    private void LogIn() => LoginPanel.Open(Object, EnterMainPage);

    /// <summary>Makes an account for a child who has none.</summary>
    private void SignUp()
    {
        JsonData? account = null;
        var parame = new Dictionary<string, object> { ["invite"] = Global.userInfo.Invite, ["app_v"] = Global.version };
        Ask(ErrorCode.SignUpSlow, answered => Engine.Start(ToolKit.PostHttp(Http.mobilelogin, parame, reply =>
        {
            if (reply.Status != 200)
                return;
            if (reply.Succeeded)
                account = reply.Data;
            answered();
        }, showTip: true), this), () =>
        {
            if (account?.Text("id") is not { Length: > 0 } id || !id.All(char.IsAsciiDigit))
            {
                ErrorUI.Instance.SetMsg(ErrorCode.SignUpRefused, force: true);
                return;
            }
            Global.userInfo.UID = id;
            Global.userInfo.Create_Time = NetTimeManager.Instance.UnixNow.ToString(CultureInfo.InvariantCulture);
            Global.setting.PlayerFirstTime = Clock.Now.UtcTicks;
            Global.userInfo.ParkourToken = account.Text("token");
            ZuzuApp.Preferences.Save();
            EnterMainPage();
        });
    }

    /// <summary>
    /// Takes a step that the start cannot do without. A code shows when the answer takes long, or when the request has ended
    /// without one; "keep waiting" then asks again.
    /// </summary>
    /// <param name="codeAtEnd">The code for a request that has ended; none: the same.</param>
    private void Ask(int code, Func<Action, Routine?> step, Action then, Func<int>? codeAtEnd = null) =>
        Engine.Start(Asking(code, step, then, codeAtEnd), this);

    private IEnumerator<Wait> Asking(int code, Func<Action, Routine?> step, Action then, Func<int>? codeAtEnd)
    {
        var isAnswered = false;
        ErrorUI.Instance.SetMsg(code, force: false);
        if (step(() => isAnswered = true) is { } request)
            yield return Wait.For(request);
        ErrorUI.Instance.CallOffMsgTip(code);
        if (isAnswered)
            then();
        else
            ErrorUI.Instance.SetMsg(codeAtEnd?.Invoke() ?? code, () => Ask(code, step, then, codeAtEnd));
    }
}
