using Stage;
using Zuzu;

namespace Tests.Zuzu.Park;

/// <summary>What has to last from a run into the hall, and what must not pass from one child to the next.</summary>
public sealed class ParkJourneysTest : RoundTest
{
    private const string Record = "/api/parkour/parkour_user_info/", Update = "/api/parkour/parkour_user_info_update/";
    private const string Tasks = "Park/LC_DailyTasks/Content/Paper/List/Rows";

    private static int OpenStep => Store.RoomProgressMgr!.GetUnlockProgress();

    /// <summary>On a day of the race the new hall hides itself.</summary>
    [Theory]
    [InlineData("2027-03-02 10:00")]
    [InlineData("2027-03-16 10:00")]
    public void RoomAndCharactersShowTheEnergyAlsoAfterARun(string day)
    {
        StartDate = global::School.SchoolClock.Read(day)!.Value;
        EnterHall();
        TapRoom(0);
        Run(wins: true);
        SeeStars();
        Assert.False(Sees(Energy));
        ReturnToRoom();
        Assert.True(Sees(Energy));
        OpenCharacters();
        Wait(0.1);
        Assert.True(Sees(Energy));
    }

    [Fact]
    public void AnswersOfARunThatWasLeftAndTwoWinsCountForTheTasks()
    {
        EnterHall();
        TapRoom(0);
        BeginRun();
        Answer(3);
        LeaveRun();
        Assert.Equal(3, Done(LC_TaskType.Answer));
        WinARound();
        Wait(30);
        WinARound();
        Assert.Equal((2, 30), (Done(LC_TaskType.Win), Done(LC_TaskType.Answer)));

        var before = Balance;
        Tap($"{Room}/btn_back");
        Tap($"{Hall}/btn_openTask");
        Tap($"{Tasks}/0/btn_get");
        Wait(0.4);
        Tap("Park/LC_DailyTasks/Reward/Paper/btn_Ok");
        Wait(2);
        Assert.Equal(before + 50, Balance);

        static int Done(LC_TaskType type) => Enumerable.Range(0, LC_TaskDataMgr.Get.TotalItemCount)
            .Select(LC_TaskDataMgr.Get.GetItemDataByIndex).First(task => task!.Type == type)!.ComplentAmount;
    }

    [Fact]
    public void WhoSignsUpAmongTheCharactersFindsEverythingAfterARestart()
    {
        WinAnonymouslyAndAskForTheLogin();
        var (best, energy) = (Store.GetBest(), Balance);
        SignUp("13800000079");
        Tap($"{Characters}/cards/1/btns/select");
        Tap($"{Characters}/btn_back");
        Wait(0.3);

        StartAgain();
        ComeHome();
        WalkIntoHall();
        TapRoom(0);
        Assert.Equal(((2, 1), best, 1, 1, energy), (Rank, Store.GetBest(), OpenStep, Store.SelfInfo!.character, Balance));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnotherChildThatLogsInAmongTheCharactersPlaysItsOwnRound(bool isRecordLost)
    {
        WinAnonymouslyAndAskForTheLogin();
        if (isRecordLost)
            School.Faults[Record] = new() { Status = 500 };
        SignUp(SampleChild);
        School.Faults.Clear();
        Store.Guide = NewPlayerGuide.Done;
        Tap($"{Characters}/btn_back");
        if (isRecordLost)
        {
            TapRoom(0);
            Wait(2);
            TapRoom(0);
        }
        Wait(0.3);
        Photograph($"room-of-another-child-{isRecordLost}");
        Assert.Equal((Global.userInfo.UID, 0, 0), (Seats[0].player_info!.id, OpenStep, Store.GetBest()));
        WinARound();
        Assert.Equal(((0, 1), 1, 1), (Rank, OpenStep, Store.ContinuityWin));
    }

    [Fact]
    public void AnotherChildThatLogsInAfterARunInheritsNothing()
    {
        WinACharacterAnonymously();
        Tap($"{Gift}/btn_login");
        LogIn($"{Result}/LoginPager", SampleChild);
        WaitFor(Gate);
        Store.Guide = NewPlayerGuide.Done;
        PassGate();
        TapRoom(0);
        Assert.Equal(((0, 0), 0, 0), (Rank, OpenStep, Store.GetBest()));
        WaitFor(BeginButton);
    }

    [Fact]
    public void ACharacterThatTheSchoolDidNotHearOfStillRuns()
    {
        EnterHall();
        TapRoom(0);
        OpenCharacters();
        Tap($"{Characters}/cards/1/btns/select");
        School.Faults[Update] = new() { Status = 500 };
        Tap($"{Characters}/btn_back");
        Wait(0.3);
        CloseReport();
        BeginRun();
        Assert.Equal(1, Store.Sites![0].character);
    }

    [Fact]
    public void AnInvitationThatIsNotEnteredLeavesAWayIntoTheHall()
    {
        EnterAs(SampleChild);
        Store.Guide = NewPlayerGuide.Done;
        Global.InvieUid = Ask("/login/index/mobilelogin", new() { ["device_id"] = "another" })!.Text("id");
        School.Faults["/api/activity/parkour_user_invite/"] = new() { Status = 500 };
        Scenes.Load("LC_Hall");
        WaitFor(LC_InviePanel.isSimpleShow);
        Wait(1);
        Tap($"{LC_InviePanel.Inst!.Object}/Card/Go");
        PassGate();
        TapRoom(0);
        WaitFor(BeginButton);
    }

    private void WinAnonymouslyAndAskForTheLogin()
    {
        EnterHallAnonymously();
        GiveRank(2, 0);
        TapRoom(0);
        WinARound();
        OpenCharacters();
        Tap($"{Characters}/cards/1/btns/login");
    }

    private void WinARound()
    {
        Run(wins: true);
        SeeStars();
        ReturnToRoom();
    }
}
