using School;
using Stage;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu.Lesson;

/// <summary>The plain end screen, and the panels that ask where to go.</summary>
public sealed class EndScreenTest : EndTest
{
    private const string NewChild = "10000000001", LastPart = "Ducks_CallBackDragComplete";

    [Theory]
    [InlineData(19, 20, "Leve3 star1_1 star2_1 star3_1")]
    [InlineData(13, 20, "Leve0 star1_1 star2_1 star3_2")]
    [InlineData(7, 20, "Leve0 star1_3 star2_2 star3_2")]
    [InlineData(0, 0, "Leve0 star1_2 star2_2 star3_2")]
    public void TheEnergyGivesAMarkAndStarsAndALessonWithoutASummaryEndsAtHome(int earned, int target, string shown)
    {
        OpenLesson(LastPart, $$"""{"number":1,"leveltype":0,"scoretarget":{{target}},"firstscenename":"{{LastPart}}"}""");
        Game.Levels.Selected!.AddPoints(earned);
        ShowEndScreen();
        Assert.Equal(shown, string.Join(' ', Find("NewOverUI").Children
            .Where(static child => child.Visible && child.Name.StartsWith("Image_") && child.Name != "Image_star0_1")
            .Select(static child => child.Name["Image_".Length..]).Order(StringComparer.Ordinal)));
        Get<Button>("NewOverUI/Button (1)").Click();
        Assert.Equal("MainPage", ToolKit.loadName);
    }

    [Theory]
    [InlineData("Again", "Ducks_Part3_2")]
    [InlineData("Image (3)", "MainParts")]
    [InlineData("Button", "MainParts")]
    public void EachButtonLeadsItsWay(string button, string scene)
    {
        EnterAs(NewChild);
        OpenLastPart(1, 6, 6);
        ShowEndScreen();
        Tap($"NewOverUI/{button}");
        Assert.Equal(button == "Button", Global.IsFastOpenTea);
        Arrive(scene);
        Wait(1);
    }

    [Theory]
    [InlineData("review", "完成测试", "MainPage", false)]
    [InlineData("gsw_order", "完成挑战", "MonsterHouse", true)]
    public void ATestOrAChallengeHasOneWayOn(string list, string words, string scene, bool isReported)
    {
        var reported = false;
        EnterAs(NewChild);
        ChangeHome(home => home["new_vip_info"]!.AsArray().ToList()
            .ForEach(each => each!["each_info"]!["lessons_info"]![list] = "2701"));
        OpenLastPart(1, 6, 6);
        School.Faults["/api/lesson/send_course_report/"] = new Fault { Change = _ => reported = true };
        NewOverUI.simpleShow();
        Wait(1);
        Assert.Equal((words, false, isReported), (Read("NewOverUI/Button (1)/Text"), Sees("NewOverUI/Button"), reported));
        Tap("NewOverUI/Button (1)");
        Assert.Equal(scene, ToolKit.loadName);
    }

    [Fact]
    public void TheFreeCourseNotesItsFirstLessonAndGoesOnToTheSummary()
    {
        EnterAs("10000000006");
        OpenLastPart(1, 6, 6);
        ShowEndScreen();
        Assert.False(PreferencesFactory.GetBool("mianfeike_finish", true));
        PassEndScreen();
        LeaveSummary();
        Arrive("MainPage");
    }

    [Fact]
    public void TheButtonsOfASceneSendTheMonsterAwayAndLeadHome()
    {
        EnterAs(NewChild);
        OpenLastPart(1, 6, 6);
        var part = Game.Levels.Selected;
        foreach (var (button, scene) in new[] { ("SendAway", "Ducks_Summary"), ("Home", "MainPage") })
        {
            Scenes.Load("gallery/LessonButtons");
            Arrive("gallery/LessonButtons");
            Assert.Same(part, Game.Levels.Selected);
            Tap(button);
            Arrive(scene);
        }
    }

    [Fact]
    public void TheLastChallengeAsksWhereToGoAndTheHouseRemembersTheLessonOnce()
    {
        EnterAs("10000000005");
        OpenLastPart(1, 6, 6);
        Game.Levels.Selected!.leveltype = 1;
        Global.userInfo.UnlockMonster = "u_12|";
        DataManager.Instance.GetUser_LearnData();
        DataManager.Instance.LearnPaceData!.WeekMaxLesson = 0;
        GameOver.Continue();
        Assert.Equal((true, false), (RestPlace.Any, Sees("NewContinuePanel/Image_Goon")));
        for (var visit = 0; visit < 2; visit++)
            NewContinuePanel.Instance.OnBtnOpenMonsterClick();
        Assert.Equal(("u_12|u_1|", "MonsterHouse"), (Global.userInfo.UnlockMonster, ToolKit.loadName));
    }

    [Theory]
    [InlineData(0, "house")]
    [InlineData(6, "next")]
    public void OnlyAMonsterThatIsNotBeatenWaits(int earnedInTheFight, string line)
    {
        EnterAs("10000000005");
        OpenLastPart(2, earnedInTheFight, 6);
        Game.Levels.First().leveltype = 1;
        NewContinuePanel.simpleShow();
        Assert.Equal(($"voice/ending/{line}", true), (Listen(1), Sees("NewContinuePanel/House/Image_Monter")));
    }

    /// <summary>The fifth lesson has a challenge; the chosen section goes from the first lesson to the third.</summary>
    [Theory]
    [InlineData(LevelAbType.Common, false, 201)]
    [InlineData(LevelAbType.Common, true, 301)]
    [InlineData(LevelAbType.Monster, false, 502)]
    public void AKitThatHoldsTheWholeCourseGoesOnWithItsNextLesson(LevelAbType from, bool bySection, int part)
    {
        EnterAs(NewChild);
        OpenLastPart(1, 6, 6);
        DataManager.Instance.WorldIds.Clear();
        DataManager.Instance.WorldIds.AddRange(HomeCourseDataManger.Instance.curr_lessons_WorldList);
        Game.WorldSetupMode = Game.LevelSetupMode = GameItemSetupMode.Specified;
        Game.InitWorldAndLevel();
        Game.Worlds.SetSelected(1);
        Game.Worlds.GetItem(5)!.Levels!.GetItem(502)!.leveltype = 1;
        (ToolKit.PartShowType, GlobalFunManager.CantPartToWorld) = (from, bySection);
        HomeCourseDataManger.Instance.SeleScetionWorldIds.AddRange([1, 3]);

        OverPanelUI.Instance.OnBtnOkQuitClick();

        Assert.Equal((part / 100, part, true), (Lesson.number, Game.Levels.Selected!.number, Game.Worlds.GetItem(2)!.IsUnlocked));
    }

    [Fact]
    public void AMedalSharesTheCardOfTheOpenLesson()
    {
        var sharing = new StandInSharing();
        Settings = settings => settings with { Sharing = sharing };
        EnterAs(NewChild);
        OpenLastPart(1, 6, 6);
        Scenes.Load("gallery/LessonEnd");
        Tap("Try/Open/Medal");
        WaitFor(static () => NewAICardShareUI.Inst is { isInit: true } || NewFreeCardShareUI.Inst is { isInit: true });
        Tap("Medal/btn_mShare");
        Wait(1);
        Assert.Equal([ShareTarget.Chat], sharing.Pictures);
    }
}
