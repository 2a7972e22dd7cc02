using School;
using Stage;
using Tests.Zuzu.Park;
using Zuzu;

namespace Tests.App;

/// <summary>The pages of the login behind phone number and code, and the other ways through it.</summary>
public sealed class LoginTest : HomePageTest, ISignIn
{
    private const string AtStart = "LoadingPage/LoginPager";
    private const string Passwords = Login + "/btn_password/PasswordEditPanel1";

    /// <summary>Tests log a sample child in without a tap: that may not do more than the app does for a family.</summary>
    [Fact]
    public void ALoginByTapsLeavesAllThatTestsSetAtOnce()
    {
        const string phone = "10000000001";
        Open();
        BeginAsNewChild();
        HearOut();
        Tap($"{Page}/btn_userinfo");
        LogInAs(phone);
        WaitFor(() => !Sees(Login));
        HearOut();
        Tap($"{Page}/Btn_Game");
        WaitFor(ParkTest.Gate);
        var tapped = Known();

        EnterAs(phone);
        HearOut();
        Assert.Equal(Known(), tapped);

        static string[] Known() =>
        [
            $"consent {ZuzuApp.Preferences.Int("agreement_Tip")}, park {PreferencesFactory.GetInt("lc.pkh")}",
            .. from about in typeof(MainUserInfo).GetProperties()
               let value = $"{about.GetValue(Global.userInfo)}"
               select $"{about.Name} {(about.Name is "UID" or "ParkourToken" or "Create_Time" ? value != "" : value)}",
        ];
    }

    [Fact]
    public void AnotherCodeIsTypedInPlaceOfTheFirst()
    {
        const string form = "LoginPager/LoginPanel", code = form + "/input_code";
        Open("gallery/Login");
        Tap("LoginPager/Tran/Toggle_Agree");
        Tap($"{form}/input_phone");
        Type("13800000001");
        for (var time = 0; time < 2; time++)
        {
            Tap($"{form}/btn_getCode");
            Tap(code);
            Assert.Empty(Get<Field>(code).Text);
            Visit.TypeCode();
            Wait(60);
        }
        Assert.Equal(SchoolLines[^1][^6..], Get<Field>(code).Text);
    }

    [Fact]
    public void PasswordsAreNeitherShownNorLeftBehind()
    {
        Open();
        BeginAsNewChild();
        WaitFor(() => HomeIsAtRest);
        MainManager.Instance.isshowpasswordpage = true;
        Tap($"{Page}/btn_userinfo");
        LogInAs("10000000004");
        Tap($"{Passwords}/input_password");
        Type("Zuzu-123");
        Assert.Equal("●●●●●●●●", Read($"{Passwords}/input_password/Text"));
        Photograph("login-password");

        Tap($"{Login}/btn_phone1");
        Tap($"{Page}/btn_userinfo");

        Assert.True(Sees($"{Login}/LoginPanel") && !Sees(Passwords));
        Assert.All(LoginPanel.Inst!.Object.All<Field>(), static field => Assert.Empty(field.Text));
    }

    [Fact]
    public void APasswordIsSetOnceAndAskedForLater()
    {
        const string pages = "LoginPager/btn_password", locked = "密码输错太多次了，请十分钟后再试";
        Open("gallery/Login");
        ComeToPassword();
        Write($"{pages}/PasswordEditPanel1/input_password", "Zuzu-123");
        Write($"{pages}/PasswordEditPanel1/input_password1", "Zuzu-123");
        Tap($"{pages}/PasswordEditPanel1/btn_login");
        WaitFor(static () => Global.userInfo.IsRegister);
        Assert.Equal("设置成功", Tip);

        Scenes.Load("gallery/Login");
        Wait(1);
        ComeToPassword();
        Write($"{pages}/PasswordPanel1/input_password", "zuzu-123");
        Tap($"{pages}/PasswordPanel1/btn_login");
        WaitFor(static () => Tip == "您的账户或密码错误，重新输入试试吧！");
        WaitFor(() =>
        {
            Tap($"{pages}/PasswordPanel1/btn_login");
            return Tip == locked;
        });
        School.Clock.MoveTo(School.Clock.Now.AddMinutes(11));
        Write($"{pages}/PasswordPanel1/input_password", "Zuzu-123");
        Tap($"{pages}/PasswordPanel1/btn_login");
        WaitFor(static () => Global.userInfo.IsRegister);
        Assert.Equal(locked, Tip);
    }

    [Fact]
    public void ThePhonesOwnNumberLeadsHomeWhereTheServerKnowsIt()
    {
        Settings = settings => settings with { SignIn = this, Market = "appstore" };
        Open();
        var account = Ask("/login/index/mobilelogin", [])!.ToJson();
        School.Faults["/api/get_version_info/"] = new Fault { Body = """{"code":200,"data":{"loginbeforeswitch":"1"}}""" };
        Tap(AgreeButton);
        Tap($"{AtStart}/AgreementTip(Clone)/Tra/Button1");
        Assert.False(Sees($"{AtStart}/btn_phone1") || Sees($"{AtStart}/LoginPanel/btn_phone"));
        Tap($"{AtStart}/Tran/Toggle_Agree");
        Tap($"{AtStart}/LoginPanel/btn_phone");
        WaitFor(() => Tip == "一键登录失败");
        Photograph("login-one-key");

        School.Faults["/login/index/onekeylogin"] = new Fault { Body = $$"""{"code":200,"data":{{account}}}""" };
        Tap($"{AtStart}/LoginPanel/btn_phone");

        WaitFor(Page);
        Assert.True(Global.userInfo.IsRegister);
        Assert.Equal("未填写", Global.userInfo.BabyAgeText);
    }

    [Theory]
    [InlineData("10000000001", "5岁")]
    [InlineData("10000000004", "7岁")]
    public void ASampleChildIsAsOldAsItsGradeInAnyYear(string phone, string age)
    {
        EnterAs(phone);
        Assert.Equal(age, Global.userInfo.BabyAgeText);
        var born = Global.userInfo.BabyYear;

        School.Clock.MoveTo(School.Clock.Now.AddYears(3));
        Scenes.Load("LoadingPage");
        Wait(3);
        Assert.Equal(born + 3, Global.userInfo.BabyYear);
    }

    [Theory]
    [InlineData("小满Li", "")]
    [InlineData("R2", "不可输入特殊字符")]
    public void ANameIsMadeOfLetters(string name, string tip)
    {
        Open("gallery/Login");
        _ = ShowTip.Instance;
        Tap("Name");
        Tap("LoginPager/NamePanel/input_name");
        Type(name);
        Visit.Hand.Press(Key.Enter);
        Assert.Equal(tip, Tip);
    }

    private void ComeToPassword()
    {
        Global.userInfo.IsRegister = false;
        MainManager.Instance.isshowpasswordpage = true;
        LogIn("LoginPager", "13800000001");
    }

    private void Write(string field, string text)
    {
        Get<Field>(field).Text = "";
        Tap(field);
        Type(text);
    }

    bool ISignIn.Offers(SignInWay way) => way == SignInWay.PhoneNumber;

    void ISignIn.Ask(SignInWay way, Action<string> answer) => answer("token key");
}
