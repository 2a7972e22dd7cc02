using School;
using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>What the home page checks of account and device, and the ways to log in from it.</summary>
public sealed class HomeAccountTest : HomePageTest
{
    private const string LostAccount = "WorldsManager/MainQuitTip(Clone)";
    private const string Agreement = Page + "/AgreementTip(Clone)/Tra/Button1";
    private const string PanelButton = "ShowTip/ShowTipPager/ShowTipPage/CellTipPanel/MaskBlock_Text/Panel_Result/btnKnow";

    /// <summary>
    /// Parents may look at the login and go back, or log in: then it is their child's course that shows, its invitation, its grade, and
    /// the buttons that the next visit shows too. Nothing waits for the one who has played without a number.
    /// </summary>
    [Theory]
    [InlineData("10000000003", "Top/Text_Name", "一年级AI课")]
    [InlineData("10000000004", "Top/Text_Name", "二年级AI课")]
    [InlineData("10000000008", "Top/Text_Name", "乘法小农场")]
    [InlineData("10000000008", "Btn_Group_Bottom_Right/Open_Privilege/Text_C", "好友赠课待查收")]
    [InlineData("10000000003", "Stage1UI/ClassWorld/Name", "学习", true)]
    public void ParentsLogInFromTheHomePage(string phone, string label, string text, bool isSmall = false)
    {
        if (isSmall)
            PlaySmallApp();
        StartDate = SchoolClock.Read("2027-01-14 10:00")!.Value; // the race is on, for those who have a number
        Open();
        BeginAsNewChild();
        WaitFor(() => HomeIsAtRest);
        Tap($"{Page}/btn_userinfo");
        Assert.True(Queue.brakeMessage);
        Wait(1);
        Photograph("home-login");
        Tap($"{Login}/btn_phone1");
        Assert.False(Queue.brakeMessage);

        Tap($"{Page}/btn_userinfo");
        LogInAs(phone);
        WaitFor(() => !Queue.brakeMessage && Read($"{Page}/{label}") == text);
        Assert.True(Sees($"{Page}/{label}"));
        Assert.Empty(Directory.GetFiles(ZuzuApp.Settings.DataFolder, "__data-*"));
        var offers = Offers();
        Reload();
        Assert.Equal(Offers(), offers);

        string[] Offers()
        {
            Wait(1);
            return
            [
                .. new[] { "Btn_Group_Top_Right", "Btn_Game" }.SelectMany(group => Find($"{Page}/{group}").Children)
                    .Where(static offer => offer.Showing).Select(static offer => offer.Name),
                .. Find($"{Page}/Top/StageMenu").All<CustomBtn>().Where(static grade => grade.isOn).Select(static grade => grade.Object.Name),
            ];
        }
    }

    /// <summary>
    /// An account that no longer knows this device asks for a new login, and gets to know the device again. The notice that was
    /// open is not for the child who comes.
    /// </summary>
    [Fact]
    public void ADeviceThatWasLoggedOutHasToLogInAgain()
    {
        EnterAs("10000000003");
        Assert.NotEmpty(ZuzuApp.Preferences.Text("device_code_Login"));
        ZuzuApp.Preferences.Set("device_code_Login", "another");
        Reload();
        WaitFor(() => Notices.Any());
        Tap(PanelButton);
        WaitFor(Login);
        Assert.Empty(Global.userInfo.UID);
        Assert.False(Sees($"{Login}/btn_phone1"));

        LogInAs("10000000005");
        WaitFor(Agreement);
        Assert.Empty(Notices);
        Tap(Agreement);
        WaitFor(() => Read($"{Page}/Top/Text_Name") == "一年级思维训练");
        Assert.NotEmpty(ZuzuApp.Preferences.Text("device_code_Login"));
        Assert.True(Sees($"{Page}/btn_userinfo/Iconmask/Boy"));
    }

    [Fact]
    public void AForcedLoginAsksANewAccountForItsGrade()
    {
        EnterAs("10000000001");
        ZuzuApp.Preferences.Set("device_code_Login", "another");
        Reload();
        Tap(PanelButton);
        LogInAs("13800000009");
        Wait(2);
        Assert.Empty(Scenes.All<SetTrueGrade>());
        Tap(Agreement);
        Wait(1);
        Assert.Single(Scenes.All<SetTrueGrade>());
        Tap($"{Page}/SetTrueGrade(Clone)/Button_4");
        Tap($"{Page}/SetTrueGrade(Clone)/Button");
        WaitFor(() => Read($"{Page}/Top/Text_Name") == "乘法小农场");
        HearOut();
    }

    [Fact]
    public void AnAccountWithoutAWayToLogInIsLeftForAnother()
    {
        EnterAs("10000000001");
        ComeHomeTo(static home => home["user_info"]!["phone"] = "");
        Reload();
        School.Faults.Clear();
        Photograph("home-lost-account");
        Assert.Equal("家长指南", Read($"{LostAccount}/CopyWechat/Text"));
        Tap($"{LostAccount}/CopyWechat");
        Wait(2);
        Tap($"{LostAccount}/Button");
        LogInAs("10000000006");
        Tap(Agreement);
        WaitFor(() => Read($"{Page}/Top/Text_Name") == "0元免费课");
        Assert.False(Sees(LostAccount));
        Assert.True(Sees($"{Page}/btn_userinfo/Iconmask/Girl"));
    }

    public static TheoryData<Fault> LostAnswers => new(
        new Fault { Status = 500 },
        new Fault { CutAfter = 30 },
        new Fault { Body = """{"code":200,"data":{}}""" });

    [Theory]
    [MemberData(nameof(LostAnswers))]
    public void ALostAnswerIsNoLostAccount(Fault fault)
    {
        EnterAs("10000000001");
        School.Faults["/api/users/*"] = fault;
        Visit.StartAgain("LoadingPage");
        WaitFor(Page);
        Wait(2);
        Assert.False(Sees(LostAccount));
        Assert.Equal("10000000001", Global.userInfo.Phone);
    }

    [Theory]
    [InlineData(22880, true)]
    [InlineData(22879, false)]
    public void ScriptsThatAreTooSmallAreDeleted(int size, bool stays)
    {
        EnterAs("10000000001");
        var scripts = Directory.GetFiles(ZuzuApp.Settings.DataFolder, "luadata_public*").Single();
        File.Delete(scripts);
        File.WriteAllBytes(scripts, new byte[size]);
        Reload();
        Assert.Equal(stays, File.Exists(scripts));
        Assert.Equal(!stays, Sees(PanelButton));
    }

    /// <summary>The reduced page has the course and little else, and none of the notices that this child would get.</summary>
    [Fact]
    public void SomeUsersGetTheReducedPage()
    {
        List<string> listed = [];
        Settings = settings => settings with { ReducedHomeUserIds = listed };
        EnterAs("10000000003");
        listed.Add(Global.userInfo.UID);
        Reload();
        Assert.Empty(Notices);
        Assert.Equal(2, Queue.currindex);
        Assert.DoesNotContain(["Places/Recommend", "Btn_Group_Top_Right/Btn_Tea", "Btn_Group_Bottom_Right/Open_Privilege"], way => Sees($"{Page}/{way}"));
        Tap($"{List}/Obj_SectionItem(Clone)");
        WaitFor(Cards);
    }

    [Theory]
    [InlineData("7,{0},", 0)]
    [InlineData("7,1{0},", 1)]
    public void TheServerTakesThePrivilegesFromWhomItNames(string word, float scale)
    {
        EnterAs("10000000001");
        DataManager.Instance.allWord["hide2obj"] = string.Format(word, Global.userInfo.UID);
        Reload();
        Assert.Equal(scale, Scenes.FindPath($"{Page}/Btn_Group_Bottom_Right/Open_Privilege")!.Scale.X);
    }
}
