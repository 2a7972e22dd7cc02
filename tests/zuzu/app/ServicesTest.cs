using Stage;
using Zuzu;

namespace Tests.Zuzu.App;

/// <summary>The services of a phone: those that are there, and those that are not.</summary>
public sealed class ServicesTest : SmallSchoolTest, ISignIn, IAnalytics, IPush
{
    private readonly List<string> begun = [];
    private bool isPhone;
    private string user = "";
    private Action<string> pressNotice = null!;

    protected override AppSettings Settings => isPhone
        ? base.Settings with { SignIn = this, Analytics = this, Push = this }
        : base.Settings with { Display = display, Sharing = new DesktopSharing(display, Path.Combine(DataFolder, "pictures")) };

    private readonly HeadlessDisplay display = new(1, 1);

    [Fact]
    public void WhatNeedsConsentBeginsOnceWithIt()
    {
        StartPhone();
        ThirdPartyTool.Instance.InitAllSdk(0);
        Assert.Empty(begun);
        ThirdPartyTool.Instance.InitAllSdk(1);
        ThirdPartyTool.Instance.InitAllSdk(1);
        Assert.Equal(["analytics", "push"], begun);
        Assert.Equal("this phone", DataManager.Instance.idfa);
        pressNotice("a course");
        Assert.Equal("a course", Global.push_open);

        Global.userInfo.IsRegister = true;
        StartApp();
        ThirdPartyTool.Instance.InitAllSdk(0);
        Assert.Equal(4, begun.Count);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ThePhoneSaysItsNumberOrNot(bool says)
    {
        StartPhone();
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
        tool.LoginWithWX(_ => answers.Add(true));
        Assert.Equal([true, false, false], answers);
        Assert.False(tool.IsWXClientValid());
    }

    bool ISignIn.Offers(SignInWay way) => true;

    void ISignIn.Ask(SignInWay way, Action<string> answer) => answer(user);

    void IAnalytics.Start() => begun.Add("analytics");

    void IAnalytics.Event(string name, IReadOnlyDictionary<string, string> attributes) { }

    void IAnalytics.BeginPage(string name) { }

    void IAnalytics.EndPage(string name) { }

    void IAnalytics.SignIn(string userId) { }

    void IPush.Start(Action<string> address, Action<string> pressed)
    {
        begun.Add("push");
        address("this phone");
        pressNotice = pressed;
    }

    private void StartPhone()
    {
        isPhone = true;
        StartApp();
    }
}
