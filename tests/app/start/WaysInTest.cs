using School;
using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>Logging in without a phone code, from the home page of a child who has played without an account.</summary>
public sealed class WaysInTest : HomePageTest, ISignIn
{
    private const string WeChat = Login + "/LoginPanel/Ways/btn_weChat", Huawei = Login + "/LoginPanel/Ways/btn_huawei";
    private const string OneKey = Login + "/LoginPanel/btn_phone", Bind = Login + "/Tran/BindPanel", Scan = Login + "/wechatObj";
    private const string Phone = "13800000001";

    private readonly StandInBrowser browser = new();
    private string? says = "mum";
    private string child = "";

    private static bool IsCovered => ShowTip.Instance.Find("ShowTipPager/ShowTipPage/waitObject")!.Visible;

    [Theory]
    [InlineData(WeChat)]
    [InlineData(Huawei)]
    [InlineData(OneKey)]
    public void ANewcomerKeepsItsStars(string way)
    {
        OpenLogin();
        Photograph("login-ways");
        Tap(way);
        ComesHomeAs(child);
    }

    [Theory]
    [InlineData(WeChat, "unionid")]
    [InlineData(Huawei, "hw_unionid")]
    public void ASchoolThatLostItsDataTakesTheChildBackWithItsIdentity(string way, string kind)
    {
        OpenLogin();
        Tap(way);
        ComesHomeAs(child);

        StartAgain(() =>
        {
            School.Store.Close();
            Array.ForEach(Directory.GetFiles(School.Options.DataFolder, "school.db*"), File.Delete);
        });

        WaitFor(Page);
        ComesHomeAs(child);
        Assert.Equal(child, School.Store.Whole(() => School.Area<global::School.Areas.Profiles>().Holder(kind, "mum")));
    }

    [Fact]
    public void ADeletedAccountFreesItsIdentity()
    {
        OpenLogin();
        Tap(Huawei);
        ComesHomeAs(child);
        DataManager.Instance.DelUserData(null);
        WaitFor(() => Visit.App.Engine.Quitting);
        Assert.Null(School.Store.Whole(() => School.Area<global::School.Areas.Profiles>().Holder("hw_unionid", "mum")));
    }

    [Theory]
    [InlineData(WeChat, "wechat")]
    [InlineData(Huawei, "huawei")]
    public void AKnownIdentityLeadsToItsOwnAccount(string way, string kind)
    {
        OpenLogin(needsPhone: true);
        var own = RegisterElsewhere(kind, "mum");
        Tap(way);
        ComesHomeAs(own);
    }

    [Fact]
    public void ANewcomerBindsAPhoneWhereTheSchoolAsksForOne()
    {
        OpenLogin(needsPhone: true);
        Tap(WeChat);
        BindPhone();
        ComesHomeAs(child);
        Assert.Equal((Phone, "mum"), (Global.userInfo.Phone, Global.userInfo.unionid));
    }

    [Fact]
    public void AfterAChangeOfTheNumberALongCodeHasToBeTouchedAgain()
    {
        OpenLogin(needsPhone: true);
        Tap(Huawei);
        bool MayBindAfter(string field, string typed)
        {
            Tap($"{Bind}/{field}");
            Type(typed);
            return Get<Button>($"{Bind}/btn_bind").Interactable;
        }

        Assert.False(MayBindAfter("input_bind_code", "12345"));
        Assert.False(MayBindAfter("input_bind_phone", Phone));
        Assert.True(MayBindAfter("input_bind_code", "6"));
        Tap($"{Bind}/btn_bind");
        WaitFor(() => Tip == "验证码不正确或已失效");
        Assert.True(Sees(Bind) && !IsCovered);
    }

    [Fact]
    public void TheSharingServiceLogsInOnlyWhomItHasAuthorised()
    {
        OpenLogin();
        var panel = Get<LoginPanel>(Login);
        panel.OnAuthResultHandler(1, ResponseState.Fail, ShareTarget.Chat, null);
        Wait(0.5);
        Assert.Equal(("登录失败", false), (Tip, Global.userInfo.IsRegister));

        panel.OnAuthResultHandler(2, ResponseState.Success, ShareTarget.Chat, null);
        ComesHomeAs(child);
    }

    [Fact]
    public void APhoneThatHasAnAccountLogsInWithTheSameCode()
    {
        OpenLogin(needsPhone: true);
        var own = RegisterElsewhere("huawei", "dad", Phone);
        Tap(WeChat);
        BindPhone();
        WaitFor(() => ShowTip.Instance.IsAsking);
        Wait(1);
        ShowTip.Instance.Object.All<Button>().Single(static each => each.Object.Showing && Says(each, "好的")).Click();
        Tap($"{Login}/LoginPanel/btn_login");
        ComesHomeAs(own);
    }

    [Fact]
    public void APhoneOfAnotherWeChatIsRefused()
    {
        OpenLogin(needsPhone: true);
        RegisterElsewhere("wechat", "dad", Phone);
        Tap(WeChat);
        BindPhone();
        WaitFor(() => ShowTip.Instance.Find("ShowTipPager/ShowTipPage/CellTipPanel/MaskBlock_BindTip")!.Visible);
        Assert.False(Global.userInfo.IsRegister);
    }

    [Fact]
    public void ATabletShowsACodeAlsoAfterTheAgreement()
    {
        OpenLogin(shape: ScreenShape.Tablet);
        Tap(WeChat);
        WaitFor(() => browser.Address.Contains("/scanLogin.html?t="));
        Photograph("login-scan");
        Tap($"{Login}/Tran/btn_agreement1");
        WaitFor(() => browser.Address.Contains("userPrivacy"));
        Assert.False(Sees(Scan));
        browser.Send("close");
        WaitFor(() => Sees(Scan) && browser.Address.Contains("scanLogin"));

        browser.Page.Finished(200, School.Pages + "/other?code=stranger");
        browser.Page.Finished(200, School.Pages + "/scanFinish?code=mum&state=1");

        ComesHomeAs(child);
        Assert.Equal("mum", Global.userInfo.unionid);
    }

    [Fact]
    public void AScanWhoseRegistrationFailsLeadsBackToThePhonePage()
    {
        OpenLogin(shape: ScreenShape.Tablet);
        School.Faults["/login/index/wechat_register"] = new Fault { Status = 500 };
        Scans("mum");
        WaitFor(WeChat);
        Assert.Equal(("网络异常", false), (Tip, IsCovered));
    }

    [Fact]
    public void ClosingTheBindPageShowsTheCodeAgain()
    {
        OpenLogin(needsPhone: true, ScreenShape.Tablet);
        Scans("mum");
        Tap($"{Login}/btn_bind_close");
        WaitFor(Scan);
        Assert.False(Sees(Bind) || Sees($"{Scan}/webViewWindow (2)") || IsCovered);
    }

    [Theory]
    [InlineData(WeChat, "2", "")]
    [InlineData(Huawei, "0", "")]
    [InlineData(Huawei, "stranger", "这里不能这样登录，请用手机号码和验证码登录")]
    [InlineData(OneKey, "stranger", "一键登录失败")]
    [InlineData(WeChat, null, "您还没有安装微信")]
    [InlineData(Huawei, null, "这里不能用华为账号登录")]
    public void AWayThatIsShutLeavesThePageUsable(string way, string? answer, string tip)
    {
        says = answer;
        OpenLogin();
        Tap(way);
        Wait(0.5);
        Assert.Equal((tip, false, false), (Tip, IsCovered, Global.userInfo.IsRegister));
        Tap($"{Login}/btn_phone1");
    }

    [Fact]
    public void TheSchoolRegistersOnlyWhomItHasCheckedOnThatDevice()
    {
        OpenLogin();
        bool Registers(string kind, string field = "none", string value = "") =>
            Ask($"/login/index/{kind}_register", new() { ["unionid"] = "mum", [field] = value })?.Get("id") != null;

        Assert.False(Registers("huawei"));
        Ask("/login/index/huawei_check", new() { ["unionid"] = "mum" });
        Assert.False(Registers("huawei", "device_id", "another") || Registers("wechat") || Registers("huawei", "mobile", Phone));
        Assert.True(Registers("huawei"));
    }

    [Fact]
    public void APressedPushNoticeOpensTheParkWhenItsTurnComes()
    {
        EnterAs("10000000001");
        HearOut();
        var extra = new Dictionary<string, object> { ["jump"] = "push_open_new_lc_game_7" };
        SaveShareSDK.Inst!.OnNitifyHandler(2, new Dictionary<string, object> { ["category"] = "file:///", ["extra"] = extra });
        Assert.Equal("", Global.push_open);

        SaveShareSDK.Inst.OnNitifyHandler(2, new Dictionary<string, object> { ["extra"] = extra });

        Scenes.Load("MainPage");
        Arrive("LC_Hall");
        Assert.Equal("", Global.push_open);
    }

    [Fact]
    public void ANotificationComesOnceWhenItIsDue()
    {
        EnterAs("10000000001");
        SaveShareSDK.NotificationMessage("该学习啦", Visit.App.Engine.Clock.Now.DateTime.AddSeconds(5), true, "", 1);
        SaveShareSDK.Inst!.NotificationMessage("太晚了", 0, false, "", 2);
        Wait(4);
        Assert.Equal("", Tip);
        Wait(2);
        Assert.Equal("该学习啦", Tip);
    }

    [Fact]
    public void TheOlderFormKeepsTheNameUntilItIsFilledIn()
    {
        const string form = "LoginPager/LoginPage/Image_Down";
        Open("gallery/Keypad");
        Global.userInfo.Name = "小满";
        Scenes.Load("LoginScene");
        Tap($"{form}/Birthday/Button_Age");
        Tap("LoginPager/LoginPage/DataManager/OK");
        Tap($"{form}/Toggle_Group/Toggle_Gril");
        Assert.Equal(("小满", false), (Global.userInfo.Name, Get<Button>($"{form}/Btn_SubmitInfo").Interactable));
        Tap($"{form}/NickName/InputField_Name");
        Type("豆豆");
        Tap($"{form}/Btn_SubmitInfo");
        Assert.Equal(("豆豆", "女"), (Global.userInfo.Name, Global.userInfo.Sex));
        Assert.Contains(">6<", Read($"{form}/Birthday/Button_Age/Text_age"));
        Photograph("login-older-form");
    }

    bool ISignIn.Offers(SignInWay way) => true;

    void ISignIn.Ask(SignInWay way, Action<string> answer) => answer(way == SignInWay.PhoneNumber ? $"{says} key" : says!);

    private static bool Says(Button button, string text) => button.Object.All<Label>().Any(label => label.Text == text);

    private void OpenLogin(bool needsPhone = false, ScreenShape shape = ScreenShape.Wide)
    {
        Settings = settings => settings with
        {
            SignIn = says == null ? null : this,
            Browser = browser,
            Market = ThirdPartyTool.HuaweiStore,
            WeChatApi = settings.Servers.Pages,
        };
        Open(shape: shape);
        StandInForTheServices();
        BeginAsNewChild();
        WaitFor(() => HomeIsAtRest);
        MainManager.Instance.registerNeedPhone = MainManager.Instance.registerShowBindPhone = needsPhone;
        child = Global.userInfo.UID;
        PreferencesFactory.SetInt("stars", 3);
        Tap($"{Page}/btn_userinfo");
        Tap($"{Login}/Tran/Toggle_Agree");
    }

    private void StandInForTheServices()
    {
        School.Faults["/sns/oauth2/access_token"] = new Fault { Body = """{"access_token":"t","openid":"o"}""" };
        School.Faults["/sns/userinfo"] = new Fault { Body = """{"openid":"o","unionid":"mum","nickname":"妈妈","headimgurl":""}""" };
        School.Options.ConfirmWeChat = static (openid, _) => openid == "o";
        School.Options.ConfirmHuawei = static unionid => unionid != "stranger";
        School.Options.WhoScanned = static code => code;
        School.Options.PhoneOfToken = static (token, _) => token == "mum" ? Phone : null;
    }

    private string RegisterElsewhere(string kind, string unionid, string phone = "")
    {
        var fields = new Dictionary<string, object> { ["openid"] = "o", ["unionid"] = unionid, ["user_id"] = "", ["mobile"] = phone };
        if (phone != "")
        {
            Ask("/login/index/mobilevalidate", fields);
            fields["code"] = SchoolLines[^1][^6..];
        }
        Ask($"/login/index/{kind}_check", fields);
        return Ask($"/login/index/{kind}_register", fields)!.Text("id");
    }

    private void Scans(string who)
    {
        Tap(WeChat);
        WaitFor(() => browser.Address.Contains("scanLogin"));
        browser.Page.Finished(200, $"{School.Pages}/scanFinish?code={who}");
    }

    private void BindPhone()
    {
        var told = SchoolLines.Count;
        Tap($"{Bind}/input_bind_phone");
        Type(Phone);
        Tap($"{Bind}/btn_bind_getCode");
        WaitFor(() => SchoolLines.Count > told);
        Tap($"{Bind}/input_bind_code");
        Type(SchoolLines[^1][^6..]);
        Photograph("login-bind");
        Tap($"{Bind}/btn_bind");
    }

    private void ComesHomeAs(string user)
    {
        WaitFor(() => Global.userInfo.IsRegister && !Sees(Login));
        Wait(2);
        Assert.Equal((user, user == child ? 3 : 0), (Global.userInfo.UID, PreferencesFactory.GetInt("stars")));
        Assert.False(IsCovered || HomeCourseDataManger.Instance.IsDelUser());
    }
}
