using Stage;

namespace Zuzu;

// The end of the run, and what the park learns of it.
public sealed partial class Parkour_SceneManager
{
    [Child("")] private SoundSource music = null!;

    /// <summary>What was handed over at the end; null until then.</summary>
    public RunResult? Result { get; private set; }

    /// <summary>The child has seen the end panel and goes on.</summary>
    public void GameOver()
    {
        StopMotions();
        GotoHallRankRoom(ParkourGlobalData.nowPlayerCtrl!.IsSuccess);
    }

    /// <summary>Ends every tween and timer of the run; those of the app go on.</summary>
    public void StopMotions()
    {
        Engine.Motions.KillIn(Object);
        if (SpecialQuestionBank.Instance1 is { } panels)
            Engine.Motions.KillIn(panels.Object);
    }

    public void GotoHallRankRoom(bool win)
    {
        SendTaskInfo();
        UnloadScene(Parkour_DataManager.Instance.gameScene, win);
    }

    /// <summary>Tells whoever keeps the daily tasks how many questions the child has answered.</summary>
    public void SendTaskInfo()
    {
        if (ParkourGlobalData.nowPlayerCtrl is not { } child)
            return;
        LC_TaskDataMgr.Get.Count(LC_TaskType.Answer, child.GetRightCount());
        LC_TaskDataMgr.Get.Report();
    }

    /// <summary>Draws up the result of the run and leaves its scene.</summary>
    public void UnloadScene(string sceneName, bool win)
    {
        var answers = ParkourGlobalData.dics_StatisticalQuestionData.Values;
        Result = new(
            RunResult.InOrder([.. ParkourGlobalData.list_parkourRole.Select(FinisherOf)]),
            win,
            [.. answers.Select(static bank => new[] { bank.questionID, bank.rightCount, bank.errorCount })]);
        music.Mute = true;
        GoHome();
    }

    /// <summary>Leads to the home page; by way of the start, if the run was opened without it.</summary>
    public static void GoHome()
    {
        if (GameManager.Instance == null)
            Scenes.Load("LoadingPage");
        else
            ToolKit.nextSceneName("MainPage");
    }

    private static LC_RankSiteInfo FinisherOf(Parkour_Role role) =>
        new() { playerInfo = role.LcSite.player_info!, rank = role.NowRank - 1, time = role.UsedTime, isWin = role.IsSuccess };
}
