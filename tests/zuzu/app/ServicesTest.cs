/*
 * Runs the app's sign-in, analytics, push, crash report and sharing code against this class, which
 * implements the phone's services itself. StartPhone restarts the app with these fakes in its
 * settings; tests that don't call it get the desktop's sharing and a headless display. The fakes
 * write their starts and reports to one list, and the sign-in answers with whatever text a test
 * has put into the user field. The school's server stands in for the web side of the sign-in.
 */
using School;
using Stage;
using Zuzu;

namespace Tests.Zuzu.App;

/// <summary>The services of a phone: those that are there, and those that are not.</summary>
public sealed class ServicesTest : SmallSchoolTest, ISignIn, IAnalytics, IPush, ICrashReports
{
    /// <summary>
    /// Starts of services and reported crashes share this list, so their order relative to each
    /// other can be checked.
    /// </summary>
    private readonly List<string> begun = [];
    private bool isPhone;
    private string user = "";
    private Action<string> pressNotice = null!;

    /// <summary>
    /// Computed at each call, so it follows isPhone as it is when the app starts.
    /// </summary>
    protected override AppSettings Settings => isPhone
        ? base.Settings with
        {
            SignIn = this,
            Analytics = this,
            Push = this,
            CrashReports = this,
            WeChatApi = School.Pages,
            WeChatAppSecret = "hush"
        }
        : base.Settings with { Display = display, Sharing = new DesktopSharing(display, Path.Combine(DataFolder, "pictures")) };

    private readonly HeadlessDisplay display = new(1, 1);

    [Fact]
    public void WhatNeedsConsentBeginsOnceWithIt()
    {
        StartPhone();
        // 0 stands for no consent here and must start nothing. The second call with 1 must not
        // start anything again.
        ThirdPartyTool.Instance.InitAllSdk(0);
        Assert.Empty(begun);
        ThirdPartyTool.Instance.InitAllSdk(1);
        ThirdPartyTool.Instance.InitAllSdk(1);
        Assert.Equal(["analytics", "push", "crashes"], begun);
        Assert.Equal("this phone", DataManager.Instance.idfa);
        // The callback is set only when push starts, so this has to come after the consent.
        pressNotice("a course");
        Assert.Equal("a course", Global.push_open);

        // For a registered user even 0 starts the services after a restart, which makes 3 + 3 = 6
        // entries.
        Global.userInfo.IsRegister = true;
        StartApp();
        ThirdPartyTool.Instance.InitAllSdk(0);
        Assert.Equal(6, begun.Count);
        // Only the exception may reach the crash reports: the entries from index 6 on hold it
        // alone, without the logged error.
        Log.Error("caught");
        Log.Exception(new IOException("uncaught"));
        Settle();
        Assert.Equal(["IOException: uncaught"], begun[6..]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ThePhoneSaysItsNumberOrNot(bool says)
    {
        StartPhone();
        // One blank parts token and key, "t" and "k". The text with two blanks doesn't have that
        // form and must come back as a refusal with both fields empty.
        user = says ? "t k" : "t  k";
        var answers = new List<onekeyLogin>();
        Nimbo_Messager.Instance.AddListener<onekeyLogin>(message =>
        {
            answers.Add((onekeyLogin)message);
            return true;
        });
        ThirdPartyTool.Instance.InitOneKeylogin(null, 1);
        Assert.True(ThirdPartyTool.Instance.OnekeyLoginBool);
        ThirdPartyTool.Instance.OneKeylogin();
        // The answer comes over the message bus, so the test lets the app run until the listener
        // has heard it.
        Until(() => answers.Count > 0);
        Assert.Equal((says, says ? "t" : "", says ? "k" : ""), (answers[0].logintype, answers[0].logintoken, answers[0].loginappkey));
    }

    [Fact]
    public void AComputerKeepsPicturesAndCopiesTexts()
    {
        var tool = ThirdPartyTool.Instance;
        var answers = new List<bool>();
        tool.ShareTextContent(ShareTarget.Chat, new("我学会了凑十法！"), answers.Add);
        Assert.Equal("我学会了凑十法！", display.Clipboard);
        tool.ShareImg2Wx(Path.Combine(DataFolder, "none.png"), ShareTarget.Moments, answers.Add);
        tool.OpenWeChat(answers.Add);
        // The callback would add a fourth answer. The three expected ones belong to the text, the
        // missing picture and the request to open the chat app, so a login on a computer doesn't
        // call back.
        tool.LoginWithWX(_ => answers.Add(true));
        Assert.Equal([true, false, false], answers);
        Assert.False(tool.IsWXClientValid());
    }

    /// <summary>
    /// A good profile is handed over as four values, the last one empty, hence the blank at the
    /// end. An error in the profile shows a tip and calls nobody. The answer "2" ends the login
    /// without a call and without a tip.
    /// </summary>
    [Theory]
    [InlineData("the code", """{"openid":"o","unionid":"u","nickname":"妈妈","headimgurl":""}""", "o u 妈妈 ", "")]
    [InlineData("the code", """{"errcode":40003}""", null, "微信授权失败")]
    [InlineData("2", "{}", null, "")]
    public void WeChatTellsWhoItIsForACode(string code, string profile, string? told, string tip)
    {
        StartPhone();
        user = code;
        // The login first trades the code for a token and then asks for the profile, so both
        // addresses need a prepared body.
        School.Faults["/sns/oauth2/access_token"] = new Fault { Body = """{"access_token":"hush too","openid":"o"}""" };
        School.Faults["/sns/userinfo"] = new Fault { Body = profile };
        string? heard = null;
        // The app's secret and the served token have one word in common, so this single check
        // keeps both out of the log.
        App.Engine.Logged.Add(line => Assert.DoesNotContain("hush", line.Text));

        ThirdPartyTool.Instance.LoginWithWX(who => heard = string.Join(' ', who.Values));
        Settle();

        Assert.Equal(told, heard);
        Assert.Equal(tip, ShowTip.Instance.Object.Find<Label>("ShowTipPager/ShowTipPage/imgDelayTip/Text")!.Text);
    }

    [Fact]
    public void APageIsSharedAlsoWhenItsPictureIsGone()
    {
        // Nothing is served under the picture's address. Sharing must still succeed, put the
        // page's address at the end of the clipboard and hide the waiting sign again.
        var page = new ShareContent("来比一比", "口算", "https://zuzu.example", School.Content + "/none.png");
        Assert.True(Hear<bool>(then => ThirdPartyTool.Instance.ShareWebpageContent(ShareTarget.Chat, page, then)));
        Assert.EndsWith(page.Url, display.Clipboard);
        Assert.False(ShowTip.Instance.Find("ShowTipPager/ShowTipPage/waitObject")!.Visible);
    }

    void ICrashReports.Start() => begun.Add("crashes");

    void ICrashReports.Report(LogEntry error) => begun.Add(error.Text);

    bool ISignIn.Offers(SignInWay way) => true;

    /// <summary>
    /// Answers within the call, before Ask returns.
    /// </summary>
    void ISignIn.Ask(SignInWay way, Action<string> answer) => answer(user);

    void IAnalytics.Start() => begun.Add("analytics");

    void IAnalytics.Event(string name, IReadOnlyDictionary<string, string> attributes) { }

    void IAnalytics.BeginPage(string name) { }

    void IAnalytics.EndPage(string name) { }

    void IAnalytics.SignIn(string userId) { }

    void IAnalytics.Pause(bool paused) { }

    void IPush.Start(Action<string> address, Action<string> pressed)
    {
        begun.Add("push");
        address("this phone");
        pressNotice = pressed;
    }

    private void StartPhone()
    {
        // Has to be set before the start, which reads the settings.
        isPhone = true;
        StartApp();
    }
}
