using School;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Park;

/// <summary>Whole rounds, and what each leaves in the child's records.</summary>
public sealed class ResultRoomTest : RoundTest
{
    [Fact]
    public void ANewGirlWinsEnergyAStarAndAStepAndFindsThemAfterARestart()
    {
        ComeHomeAnonymously();
        Tap($"{Page}/Btn_Game");
        Wait(1.2);
        LogIn("WorldsManager/MainPageUI/LoginPager", "13800000076");
        WaitFor(() => Global.userInfo.IsRegister && !Sees("WorldsManager/MainPageUI/LoginPager"));
        Wait(1);
        WalkIntoHall();
        Tap("Park/LC_Guide/select/girl/btn");
        Wait(6);
        Tap("Park/LC_Guide/select/btn_select");
        Wait(1);
        var before = Balance;
        TapRoom(0);
        BeginRun();
        FollowTheRunnersGuide();
        Finish(wins: true);
        Photograph("podium");
        var best = Store.GetBest();
        Assert.Equal(("+20", $"{best}秒", $"{best}秒"), (Read($"{Podium}/t_energy"), Read($"{Podium}/t_time"), Read($"{Podium}/t_best")));
        Assert.Equal($"{(int)best / 60:00}:{(int)best % 60:00}", Read($"{Podium}/sites/{LC_RankRoom.Inst!.self_rank}/time"));
        Assert.Equal((before + 20, $"{before + 20}"), (Balance, Read(Energy)));
        Assert.Null(LC_GameHall.Inst);
        SeeStars();
        Assert.Equal("返回房间", Read($"{Stars}/btn_goto/Text"));
        ReturnToRoom();
        WaitFor(BeginButton);
        Photograph("room-after-win");

        StartAgain();
        ComeHome();
        WalkIntoHall();
        TapRoom(0);
        Assert.Equal(((0, 1), best, 1), (Rank, Store.GetBest(), Store.RoomProgressMgr!.GetCurrentProgress()));
        Assert.Equal(Sex_Type.Girl, Seats[0].player_info!.sex);
        Assert.Matches(@"^\d+\.\d{3}$", PreferencesFactory.GetString("R0_Q1"));
    }

    [Theory]
    [InlineData(true, 40, 2, 1)]
    [InlineData(false, 0, 0, 0)]
    public void ARunCountsOnceThoughTheAppIsClosedAtItsEndPanel(bool wins, int energy, int stars, int count)
    {
        EnterHall();
        GiveRank(6, 1);
        var before = Balance;
        TapRoom(0);
        BeginRun();
        ComeToEndPanel(wins);
        Assert.Equal(wins, File.ReadAllText(Path.Combine(ZuzuApp.Settings.DataFolder, "__data")).Contains("R0_Q1"));
        StartAgain();
        ComeHome();
        WalkIntoHall();
        Assert.Equal($"获得{count}/2次胜利", Wins);
        TapRoom(0);
        Assert.Equal((before + energy, (6, stars), count), (Balance, Rank, Store.RoomProgressMgr!.GetUnlockProgress()));
    }

    /// <summary>The request does not come through, or only its answer.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EnergyThatSeemsNotToBePaidIsAskedForAgainAndPaidOnce(bool isPaid)
    {
        EnterHall();
        var before = Balance;
        TapRoom(0);
        BeginRun();
        School.Faults["/api/member/add_used/"] = isPaid ? new() { CutAfter = 5 } : new() { Status = 500 };
        ComeToEndPanel(wins: true);
        Wait(40);
        Assert.Equal((before + (isPaid ? 20 : 0), false), (Balance, ErrorShare.isSimpleShow()));
        School.Faults.Clear();
        GoToPodium();
        Assert.Equal((before + 20, $"{before + 20}"), (Balance, Read(Energy)));
    }

    /// <summary>Midnight passes during the second run.</summary>
    [Fact]
    public void AWinOfEachDayIsNotTwoOfOneDay()
    {
        var slept = TimeSpan.Zero;
        Settings = settings => settings with { Now = () => Visit.Now + slept };
        StartDate = SchoolClock.Read("2027-03-02 23:00")!.Value;
        EnterHall();
        TapRoom(0);
        Run(wins: true);
        SeeStars();
        ReturnToRoom();
        Assert.Equal("获得1/2次胜利", Wins);
        BeginRun();
        slept = TimeSpan.FromHours(1);
        School.Clock.MoveTo(School.Clock.Now + slept);
        Finish(wins: true);
        SeeStars();
        ReturnToRoom();
        Assert.Equal("获得1/2次胜利", Wins);
    }

    [Fact]
    public void ALossSetsNoBestTimeAndLeavesTheFirstWinItsEnergy()
    {
        EnterHall();
        var before = Balance;
        TapRoom(0);
        Store.ContinuityWin = 3;
        Run(wins: false);
        Photograph("podium-lost");
        Assert.Equal(("+0", 0, 0, before), (Read($"{Podium}/t_energy"), Store.GetBest(), Store.ContinuityWin, Balance));
        Assert.True(Sees($"{Podium}/finishIcons/3"));
        SeeStars();
        ReturnToRoom();
        Assert.Equal(0, Store.RoomProgressMgr!.GetUnlockProgress());
        Run(wins: true);
        Assert.Equal(before + 20, Balance);
    }

    [Theory]
    [InlineData(9999, "+10", true)]
    [InlineData(1, "+5", false)]
    public void ALaterWinPaysMoreForABestTime(int best, string energy, bool isBeaten)
    {
        EnterHall();
        TapRoom(0);
        Store.SetBest(best);
        Run(wins: true);
        Assert.Equal((energy, isBeaten), (Read($"{Podium}/t_energy"), Store.GetBest() != best));
    }

    [Fact]
    public void WhoLeavesARunIsInTheSameRoomAgainAndHasLostNothing()
    {
        EnterHall();
        GiveRank(6, 2);
        TapRoom(5);
        BeginRun();
        Answer(2);
        LeaveRun();
        Assert.Equal(("100以内加减法", (6, 2)), (Read($"{Room}/title/Text"), Rank));
        Tap($"{Room}/btn_back");
        TapRoom(1);
        WaitFor(BeginButton);
    }

    [Theory]
    [InlineData(SetLevelType.Default, 3, 1, false, 3, 1)]
    [InlineData(SetLevelType.AddStar, 3, 1, true, 3, 2)]
    [InlineData(SetLevelType.MinusStar, 6, 2, false, 6, 1)]
    [InlineData(SetLevelType.AddLevel, 0, 1, true, 1, 0)]
    [InlineData(SetLevelType.AddBigLevel, 4, 2, true, 5, 0)]
    [InlineData(SetLevelType.MinusLevel, 10, 0, false, 9, 2)]
    [InlineData(SetLevelType.MinusBigLevel, 9, 0, false, 8, 2)]
    [InlineData(SetLevelType.AddBigLevel, 12, 2, true, 13, 0)]
    [InlineData(SetLevelType.AddStar, 13, 4, true, 13, 5)]
    [InlineData(SetLevelType.MinusStar, 13, 4, false, 13, 3)]
    public void EachShowBeginsWithTheOldRankAndEndsWithTheNew(
        SetLevelType show, int level, int stars, bool wins, int newLevel, int newStars)
    {
        EnterHall();
        GiveRank(level, stars);
        TapRoom(4);
        Run(wins);
        Assert.Equal(show, LC_RankRoom.Inst!.setLevelType);
        var ownBadge = Get<LC_LevelItem>($"{Podium}/sites/{LC_RankRoom.Inst.self_rank}/level_item");
        Assert.Equal((level, stars), (ownBadge.Level, ownBadge.starCount));
        Tap($"{Podium}/btn_goto");
        Wait(1.5);
        var badge = Get<LC_LevelItem>($"{Stars}/level/level_item");
        Assert.Equal((level, false), (badge.Level, Sees($"{Stars}/btn_goto")));
        Assert.Equal(show == SetLevelType.MinusBigLevel ? 0 : LitFor(level, stars), LitStars());
        Wait(show == SetLevelType.AddBigLevel ? 2 : 0.7);
        Photograph($"stars-{show}-{level}-during");
        Wait(3);
        Photograph($"stars-{show}-{level}");
        Assert.Equal((newLevel, LitFor(newLevel, newStars), (newLevel, newStars)), (badge.Level, LitStars(), Rank));
        Assert.True(badge.Object.Showing && Sees($"{Stars}/btn_goto"));
        Assert.Equal(show == SetLevelType.AddBigLevel ? "继续" : "返回房间", Read($"{Stars}/btn_goto/Text"));

        static int LitFor(int level, int stars) => level == 13 ? Math.Min(stars, 1) : stars;
        int LitStars() => Scenes.FindPath($"{Stars}/level/star")!.All<Puppet>(hidden: false)
            .Count(static star => star.Clip == "xing" && star.Object.WorldScale.X > 1);
    }

    [Fact]
    public void AnAnonymousChildSignsUpForItsNewCharacterAndKeepsEverything()
    {
        WinACharacterAnonymously();
        Wait(1);
        Photograph("new-character");
        Tap($"{Gift}/btn_login");
        SignUp("13800000077");
        Assert.Null(LC_GameHall.Inst);
        Assert.Equal("立即使用", Read($"{Gift}/btn_login/Text"));
        Tap($"{Gift}/btn_login");
        Tap($"{Characters}/cards/1/btns/select");
        Tap($"{Characters}/btn_back");
        BeginRun();
        Assert.Equal((1, (2, 0)), (Store.Sites![0].character, Rank));
        Assert.Equal(1, Store.RoomProgressMgr!.GetUnlockProgress());
    }

    [Theory]
    [InlineData("/api/member/add_used/")]
    [InlineData("/api/parkour/best_result_upload/")]
    [InlineData("/api/parkour/parkour_user_info_update/")]
    [InlineData("/api/parkour/parkour_user_info/")]
    [InlineData("/api/parkour/parkour_user_ranking/")]
    [InlineData("/api/activity_2021/task_data/")]
    public void ARequestThatFailsLeavesNoDeadPage(string path)
    {
        EnterHall();
        GiveRank(3, 0);
        var before = Balance;
        TapRoom(0);
        BeginRun();
        School.Faults[path] = new() { Status = 500 };
        Finish(wins: true);
        CloseReport();
        SeeStars();
        ReturnToRoom();
        School.Faults.Clear();
        CloseReport();
        Assert.Equal(path.Contains("add_used") ? before : before + 30, Balance);
        Run(wins: true);
        Assert.Equal((3, path.Contains("update") ? 1 : 2), Rank);
    }

    [Theory]
    [InlineData(ScreenShape.Tablet, 1, 1, "立即使用")]
    [InlineData(ScreenShape.Long, 4, 2, "去看看")]
    public void PlaceAndRankCanBeSharedAndAMemberIsGivenItsFirstCharacter(ScreenShape shape, int level, int stars, string offer)
    {
        EnterAs(SampleChild, shape);
        Store.Guide = 10;
        WalkIntoHall();
        GiveRank(level, stars);
        TapRoom(0);
        WaitFor(BeginButton);
        Photograph($"room-{shape}");
        Run(wins: true);
        Photograph($"podium-{shape}");
        OpenAndClose($"{Podium}/btn_share");
        SeeStars();
        OpenAndClose($"{Stars}/btn_share");
        Tap($"{Stars}/btn_goto");
        Assert.Equal((offer, level == 1), (Read($"{Gift}/btn_login/Text"), LC_RankRoom.Inst!.GetCharcterUnlock()));
        Tap($"{Gift}/btn_login");
        Tap($"{Characters}/cards/1/btns/select");
        Wait(1.5);
        Photograph($"characters-{shape}");
        Tap($"{Characters}/btn_back");
        Wait(0.3);
        Assert.Null(ErrorShare.Inst);

        void OpenAndClose(string button)
        {
            Tap(button);
            Wait(0.5);
            Tap("LC_Cam2DMgr/LC_Share/Paper/Close");
        }
    }

    [Fact]
    public void ARestThatFallsDueInARunComesOverThePodium()
    {
        var ahead = TimeSpan.Zero;
        Settings = settings => settings with { Now = () => settings.Now() + ahead };
        EnterHall();
        TapRoom(0);
        BeginRun();
        ahead = TimeSpan.FromHours(13.2);
        Finish(wins: true);
        Assert.True(Sees("RestPager/sleep"));
        MakeAGirlNamed("朵朵");
        Assert.Equal("朵朵", Get<Label>($"{Podium}/sites/{LC_RankRoom.Inst!.self_rank}/name").Text);
    }

    [Fact]
    public void ATrainingRunOfTheRaceIsReportedToItAndEndsInItsRoom()
    {
        EnterHall();
        TapRoom(0);
        LC_HttpMgr.Instance.isSpecialFreeFrain = true;
        School.Faults["/api/divazav/game_result/"] = new() { Status = 200, Body = """{"code":200}""" };
        Run(wins: true);
        Assert.False(PreferencesFactory.HasKey("R0_Q1"));
        SeeStars();
        Tap($"{Stars}/btn_goto");
        WaitFor("Park/LC_RaceRoom/Page");
        Assert.Equal("LC_Hall", Scenes.Active.Name);
    }

    [Theory]
    [InlineData("", 9.5f, "9.500")]
    [InlineData("12.000,8.000", 9.5f, "12.000,8.000,9.500")]
    [InlineData("13.000,9.100,10.200,11.000,12.300", 9.5f, "9.100,10.200,11.000,12.300,9.500")]
    [InlineData("13.000,9.100,10.200,11.000,12.300", 14f, "9.100,10.200,11.000,12.300,13.000")]
    public void AFullRecordOfTimesLosesItsWorst(string record, float time, string after) =>
        Assert.Equal(after, WinningTimes.With(record, time));

    private static string Wins =>
        LC_DailyTasks.Inst!.ItemArray.Select(static row => row.Object.Find<Label>("txt_info")!.Text).First(static task => task.EndsWith("胜利"));

    private void FollowTheRunnersGuide()
    {
        const string lifted = "Parkour/NewPlayerGuide/Canvas_GuideUI/GuidePanel";
        WaitFor(() => NewPlayerGuide.Instance.IsGuideing);
        foreach (var digit in Solution)
            Tap($"{lifted}/{digit}");
        for (Wait(1); !NewPlayerGuide.Instance.IsGuideing && Child.CanAnswer; Wait(1))
            Answer();
        Tap($"{lifted}/0/But_one");
        Assert.Equal(NewPlayerGuide.Done, Store.Guide);
    }
}
