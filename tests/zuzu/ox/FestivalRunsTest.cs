using School;
using Zuzu;

namespace Tests.Zuzu.Ox;

/// <summary>Runs of the quiz that begin and end on the festival's page.</summary>
public sealed class FestivalRunsTest : FairTest
{
    [Fact]
    public void FiftyEnvelopesAreStillThereAfterARestart()
    {
        OpenFair();
        Tap(Start);
        LC_CattleActivity.Instance.OnClickGoTo();
        Wait(0.5);
        Photograph("fair-loading");
        InQuiz().Win().Continue();
        TakeEnvelopes();
        Assert.Equal(("35 0 15", "×1"), (Totals, Firecrackers));
        Assert.StartsWith("50题", Read($"{Ranking}/self/qAmount"));
        Assert.True(LC_GameHall.Inst!.BGAudioSource.IsPlaying);

        StartAgain();
        ComeHome();
        WalkToEntry();
        Assert.Equal("35 0 15", Totals);
        Store.Guide = AllGuidesSeen;
        Tap($"{Entry}/btn_normel");
        Tap($"{Hall}/btn_openTask");
        LC_DailyTasks.Inst!.ItemArray.Single(row => row.GetTaskData(row.ItemIndex)!.CanGetReward()).OnClickGet();
        Wait(0.4);
        Tap("Park/LC_DailyTasks/Reward/Paper/btn_Ok");
        Wait(1.2);
        Assert.Equal(("35 1 15", true), (Totals, Sees("LC_TopAmountBar/Counters/Cattle")));
        Wait(2);
        Assert.False(Sees("LC_TopAmountBar/Counters/Cattle"));
    }

    [Fact]
    public void BothFirecrackersAndTheShareMakeThreeRunsAndNoFourth()
    {
        OpenFair();
        RunAndLeave();
        RunAndLeave();
        Tap(Start);
        Assert.Equal("鞭炮用完了，分享获得鞭炮", Read($"{Fair}/Tip/Paper/Words"));
        Photograph("fair-share-tip");
        Tap($"{Fair}/Tip/Paper/Share/btn_share");
        WaitFor($"{Fair}/Reward/Amount");
        Tap($"{Fair}/Reward");
        RunAndLeave();
        Tap(Start);
        Assert.Equal(("×0", "今日分享次数已用完"), (Firecrackers, Read($"{Fair}/Tip/Paper/Words")));
    }

    [Fact]
    public void ARunThatGoesPastTenStillCounts()
    {
        BeginOn("2027-03-16 21:59");
        OpenFair();
        Tap(Start);
        var run = InQuiz().Answer(2);
        run.WaitForKeys();
        run.Pause();
        Wait(60 - Visit.Now.Second);
        run.Resume().Quit();
        TakeEnvelopes();
        Assert.Equal(("×0", true), (Firecrackers, Sees($"{Ranking}/closed")));
        Assert.StartsWith("2题", Read($"{Ranking}/self/qAmount"));
    }

    [Fact]
    public void WithoutItsBundleTheQuizCostsNothing()
    {
        OpenFair();
        File.Delete(Md5Manager.Instance.GetAbFullPath(Md5Manager.Instance.GetAbMd5Config("game_parkour_ox")!));
        Tap(Start);
        Assert.Equal(("×2", "比赛还没有准备好，请稍后再试"), (Firecrackers, Tip));
        Tap($"{Fair}/btn_back");
        Tap($"{Entry}/btn_back");
        WaitFor(Page);
    }

    [Fact]
    public void AFirecrackerThatTheSchoolNeverHeardOfComesBack()
    {
        const string closeError = "ErrorShare/Question/Panel_Result/btnCancel";
        OpenFair();
        School.Faults["/api/activity_2021/bianpao_bill_create/"] = new Fault { Status = 500 };
        Tap(Start);
        Tap(closeError);
        School.Faults.Clear();
        var run = InQuiz();
        run.WaitForKeys();
        run.Quit();
        Tap(closeError);
        ComeAgain();
        Assert.Equal(("0 0 0", "×2"), (Totals, Firecrackers));
    }

    private OxRun InQuiz()
    {
        WaitFor(OxRun.Hud);
        return new(Visit);
    }

    private void RunAndLeave()
    {
        Tap(Start);
        var run = InQuiz();
        run.WaitForKeys();
        run.Quit();
        WaitFor(Fair);
        Wait(0.3);
        Assert.False(Sees(Envelopes));
    }
}
