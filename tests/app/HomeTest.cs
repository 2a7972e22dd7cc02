using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>The home page as each of the school's sample children sees it.</summary>
public sealed class HomeTest : SampleChildTest
{
    [Theory]
    [InlineData("10000000001", "数的好朋友", 2)]
    [InlineData("10000000002", "一年级体验课", 0)]
    [InlineData("10000000003", "一年级AI课", 2)]
    [InlineData("10000000004", "二年级AI课", 2)]
    [InlineData("10000000005", "一年级思维训练", 1)]
    [InlineData("10000000006", "0元免费课", 0)]
    public void EachChildSeesItsCourse(string phone, string course, int chapters)
    {
        EnterAs(phone);
        Assert.Equal(course, Read($"{Page}/Top/Text_Name"));
        Assert.Equal(chapters, Scenes.All<SectionCard>().Count);
        Wait(1.5);
        Photograph($"home-{phone[^1]}");
    }

    [Theory]
    [InlineData(ScreenShape.Tablet)]
    [InlineData(ScreenShape.Long)]
    public void ThePageFitsEveryScreen(ScreenShape shape)
    {
        EnterAs("10000000001", shape);
        Wait(1.5);
        Photograph($"home-{shape}");
    }

    /// <summary>The finger shows a free lesson that is open, not the closed one beside it.</summary>
    [Fact]
    public void TheFingerShowsTheFirstFreeLesson()
    {
        EnterAs("10000000006");
        Wait(1.5);
        Assert.Equal([true, false], Scenes.All<WorldButtonItem>().Select(static card => card.Object.Find("fingerGuide")!.Showing));
    }

    /// <summary>The question mark of a chapter tells what it teaches: as many points as there are.</summary>
    [Fact]
    public void AChapterTellsWhatItTeaches()
    {
        const string points = $"{Page}/Image_Point(Clone)";
        EnterAs("10000000001");
        Tap($"{Page}/ItemView/Viewport/Content/Obj_SectionItem(Clone)/Image_DecBtn");
        Wait(1);
        Photograph("home-points");
        Assert.Equal("5以内的数 章节重点", Read($"{points}/Text_Name"));
        Assert.Equal("分与合", Read($"{points}/Point/Image_item1/Text"));
        Assert.False(Sees($"{points}/Point/Image_item2"));
        Tap($"{points}/Button_Close");
        Wait(0.1);
        Assert.False(Sees(points));
    }

    /// <summary>A child whose class has a plan has a lot to hear: of the course, of the plan, of its red flower.</summary>
    [Fact]
    public void NoticesComeOneAfterAnotherAndOnlyOnce()
    {
        EnterAs("10000000003");
        SeeAndClose("ExchangeTip", "WorldTip6", "WorldTip8");
        Wait(2);
        Photograph("home-after-notices");
        Assert.Equal(0.6f, GameManager.Instance!.BackGroundAudioVolume);

        Scenes.Load("MainPage");
        SeeAndClose("WorldTip5");
        Scenes.Load("MainPage");
        SeeAndClose();
    }

    /// <summary>A page over the home page holds the notices up; they go on where it says.</summary>
    [Fact]
    public void APageHoldsTheNoticesUp()
    {
        EnterAs("10000000003");
        Queue.BrakeMessage();
        Tap($"{Page}/ExchangeTip(Clone)/ButtonClose");
        Wait(1);
        Assert.Empty(Notices);
        Queue.ResetMessage("小红花奖励");
        WaitFor($"{Page}/WorldTip8(Clone)");
    }

    /// <summary>Where nothing is built yet, the mascot says so: the child stays, and nothing is held up.</summary>
    [Theory]
    [InlineData("Places/Recommend")]
    [InlineData("Places/Room")]
    [InlineData("Btn_Game")]
    [InlineData("btn_userinfo")]
    [InlineData("Btn_Group_Top_Right/Btn_Tea")]
    [InlineData("Top/NimboMenu/Image_BG/Image_BG_S/Button_1")]
    public void EveryWayAnswers(string way)
    {
        EnterAs("10000000001");
        Tap($"{Page}/{way}");
        Assert.Equal("voice/MainPageUI/not-yet", AudioManager.Instance.UIAudioSource.Clip?.Name);
        Wait(3);
        Assert.Equal("MainPage", Scenes.Active.Name);
        Assert.False(Queue.brakeMessage);
        Assert.True(Get<CustomBtn>($"{Page}/Places/Main").isOn);
    }

    /// <summary>Parents may look at the login and go back, or log in: then it is their child's course that shows.</summary>
    [Fact]
    public void ParentsLogInFromTheHomePage()
    {
        const string login = "WorldsManager/LoginPanel";
        Open();
        Tap("LoadingPage/AgreementTip(Clone)/Tra/Button1");
        Tap($"{Page}/SetTrueGrade(Clone)/Button_2");
        Tap($"{Page}/SetTrueGrade(Clone)/Button");
        WaitFor(() => Queue.AllMessageIsOver);
        Tap($"{Page}/btn_userinfo");
        Assert.True(Queue.brakeMessage);
        Wait(1);
        Photograph("home-login");
        Tap($"{login}/btn_close");
        Assert.False(Queue.brakeMessage);

        Tap($"{Page}/btn_userinfo");
        Tap($"{login}/Tran/Toggle_Agree");
        Tap($"{login}/LoginPanel/input_phone");
        Type("10000000004");
        Tap($"{login}/LoginPanel/btn_getCode");
        WaitFor(() => SchoolLines.Exists(static line => line.Contains("0004")));
        Tap($"{login}/LoginPanel/input_code");
        Type(SchoolLines.FindLast(static line => line.Contains("0004"))![^6..]);
        Tap($"{login}/LoginPanel/btn_login");
        WaitFor(() => Read($"{Page}/Top/Text_Name") == "二年级AI课");
        Assert.False(Queue.brakeMessage);
    }

    /// <summary>An account that no longer knows this device asks for a new login.</summary>
    [Fact]
    public void ADeviceThatWasLoggedOutHasToLogInAgain()
    {
        EnterAs("10000000001");
        Assert.NotEmpty(ZuzuApp.Preferences.Text("device_code_Login"));
        ZuzuApp.Preferences.Set("device_code_Login", "another");
        Scenes.Load("MainPage");
        Tap("ShowTip/ShowTipPager/ShowTipPage/CellTipPanel/MaskBlock_Text/Panel_Result/btnKnow");
        WaitFor("WorldsManager/LoginPanel");
        Assert.Empty(Global.userInfo.UID);
    }

    /// <summary>The small apps begin with two doors; behind the first one is the course, and a way back.</summary>
    [Fact]
    public void TheSmallAppsHaveTwoDoors()
    {
        Settings = static settings => settings with { ApplicationId = "com.brisvane.orbitelzuzu1" };
        EnterAs("10000000001");
        Wait(7);
        Photograph("home-doors");
        Assert.False(Sees($"{Page}/Top/Text_Name"));
        Tap($"{Page}/Stage1UI/ClassWorld");
        WaitFor(() => Scenes.All<SectionCard>().Count == 2);
        Wait(1);
        Photograph("home-behind-door");
        Tap($"{Page}/TopLeft_BtnBack");
        Wait(1);
        Assert.True(Sees($"{Page}/Stage1UI"));
        Assert.Empty(Scenes.All<SectionCard>());
    }

    /// <summary>Closes the notices that come, one by one, until there are no more.</summary>
    private void SeeAndClose(params string[] notices)
    {
        Wait(0.1);
        foreach (var notice in notices)
        {
            WaitFor($"{Page}/{notice}(Clone)");
            Assert.Single(Notices);
            Wait(1);
            Photograph($"home-{notice}");
            Tap($"{Page}/{notice}(Clone)/ButtonClose");
        }
        WaitFor(() => Queue.AllMessageIsOver);
        Assert.Empty(Notices);
    }

    private WorldsManager Queue => Scenes.First<WorldsManager>()!;
}
