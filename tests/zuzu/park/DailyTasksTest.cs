using System.Text.Json.Nodes;
using School;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Park;

/// <summary>The daily tasks: counted, reported, collected; and the invitation that one of them asks for.</summary>
public sealed class DailyTasksTest : RoundTest
{
    private const string Panel = "Park/LC_DailyTasks/Content", Rows = $"{Panel}/Paper/List/Rows";
    private const string Reward = "Park/LC_DailyTasks/Reward", Invite = "LC_EffectCanvas/LC_Invite/Paper";
    private const string Report = "/api/activity_2021/task_data/";

    public DailyTasksTest() =>
        Settings = settings => settings with { Sharing = new DesktopSharing(settings.Display, settings.DataFolder) };

    private static IEnumerable<string> Listed =>
        LC_DailyTasks.Inst!.ItemArray.Select(row => row.Object.Find<Label>("txt_info")!.Text);

    [Theory]
    [InlineData(ScreenShape.Wide)]
    [InlineData(ScreenShape.Tablet)]
    [InlineData(ScreenShape.Long)]
    public void AShareIsCountedCollectedOnceAndNewTheNextDay(ScreenShape shape)
    {
        EnterHall(shape: shape);
        Tap($"{Hall}/btn_openTask");
        Assert.Equal(["获得0/2次胜利", "答对0/30题", "分享0/1次"], Listed);
        Tap($"{Rows}/2/btn_go");
        Tap($"{Invite}/btn_shareQ");
        WaitFor(() => ZuzuApp.Settings.Display.Clipboard.EndsWith(Store.CodeUrl, StringComparison.Ordinal));
        Wait(2);
        Photograph($"park-invite-{shape}");
        Tap($"{Invite}/Close");
        Wait(0.5);
        Photograph($"park-tasks-{shape}");

        ComeAgain();
        Tap($"{Rows}/2/btn_get");
        Wait(0.4);
        Assert.Equal("恭喜你已分享1次", Read($"{Reward}/Paper/Words"));
        Photograph($"park-reward-{shape}");
        Collect();
        Photograph($"park-tasks-done-{shape}");
        Assert.Equal((20, "20", false), (Global.totalScore, Read(Energy), Sees($"{Rows}/2/btn_get")));

        ComeAgain();
        Assert.Equal(("20", false, false), (Read(Energy), Sees($"{Rows}/2/btn_get"), Sees($"{Rows}/2/btn_go")));
        School.Clock.MoveTo(School.Clock.Now.AddDays(1));
        ComeAgain();
        Assert.Equal("分享0/1次", Listed.Last());
        Tap($"{Rows}/0/btn_go");
        Assert.False(Sees(Panel));
    }

    [Fact]
    public void AShareCountsAlsoWhenTheAppIsClosedOverItsPanel()
    {
        EnterHall();
        Tap($"{Hall}/btn_invite");
        Tap($"{Invite}/btn_shareQ");
        WaitFor(LC_TaskDataMgr.Get.CanGetReward);
        Wait(1);
        StartAgain();
        ComeHome();
        WalkIntoHall();
        Assert.True(LC_TaskDataMgr.Get.CanGetReward());
    }

    [Theory]
    [InlineData(Report, 500)]
    [InlineData(Report, 200)]
    [InlineData("/api/member/add_used/", 500)]
    public void AFailedRequestLeavesAWayOnAndPaysOnce(string path, int status)
    {
        EnterHall();
        Nimbo_Messager.Instance.TriggerMessage(new Msg_TaskComplete(LC_TaskType.Win, 7));
        Tap($"{Hall}/btn_openTask");
        Tap($"{Rows}/0/btn_get");
        School.Faults[path] = new Fault { Status = status, Body = """{"code":500}""" };
        Wait(0.4);
        Tap($"{Reward}/Paper/btn_Ok");
        Wait(2);
        School.Faults.Clear();
        if (path == Report && status == 500)
            Tap("ShowTip/ShowTipPager/ShowTipPage/CellTipPanel/MaskBlock_Text/Panel_Result/btnKnow");
        Tap("ErrorShare/Question/Panel_Result/btnCancel");
        if (path == Report)
            Collect();
        ComeAgain();
        Assert.Equal(("50", "获得2/2次胜利"), (Read(Energy), Listed.Last()));
    }

    [Fact]
    public void ARewardThatIsOpenedAgainWhileItFliesIsPaidOnce()
    {
        EnterHall();
        Nimbo_Messager.Instance.TriggerMessage(new Msg_TaskComplete(LC_TaskType.Win, 2));
        Tap($"{Hall}/btn_openTask");
        Tap($"{Rows}/0/btn_get");
        Wait(0.4);
        Tap($"{Reward}/Paper/btn_Ok");
        Wait(0.1);
        Tap($"{Reward}/Paper/Close");
        Tap($"{Rows}/0/btn_get");
        Collect();
        Assert.Equal((50, "50"), (Balance, Read(Energy)));
    }

    /// <summary>During the festival there are more tasks than the panel shows at once.</summary>
    [Fact]
    public void AfterARewardTheNextOneIsInSight()
    {
        StartDate = SchoolClock.Read("2027-03-16")!.Value;
        EnterHall();
        foreach (var task in Enum.GetValues<LC_TaskType>())
            Nimbo_Messager.Instance.TriggerMessage(new Msg_TaskComplete(task, 30));
        Tap($"{Hall}/btn_openTask");
        for (var row = 0; row < LC_DailyTasks.Inst!.ItemArray.Count; row++)
        {
            Tap($"{Rows}/{row}/btn_get");
            Collect();
        }
        Assert.Equal((100, 6), (Balance, LC_DailyTasks.Inst.ItemArray.Count));
    }

    [Fact]
    public void TheNextChildGetsNoTasksOfTheLastEvenWithoutItsOwnRecord()
    {
        EnterHallAnonymously();
        Nimbo_Messager.Instance.TriggerMessage(new Msg_TaskComplete(LC_TaskType.Win, 2));
        School.Faults["/api/parkour/parkour_user_info/"] = new Fault { Status = 500 };
        Become(SampleChild);
        Scenes.Load("LC_Hall");
        Wait(0.5);
        Assert.False(LC_TaskDataMgr.Get.CanGetReward());
        Assert.False(LC_TaskDataMgr.Get.GenerateComplentTaskData(out _));
    }

    [Fact]
    public void EachListIsSortedAndGetsItsOwnRows()
    {
        EnterHall();
        (int Kind, int State, bool IsCollected)[] tasks =
            [(6, 2, true), (5, 1, false), (7, 1, false), (4, 2, false), (1, 1, true), (1, 1, false)];
        School.Faults["/api/parkour/parkour_user_info/"] = new Fault
        {
            Change = reply => reply["data"]!["user_daily_game_task"] = new JsonArray([.. tasks.Select(task => new JsonObject
            {
                ["amount"] = task.IsCollected ? 3 : 1,
                ["is_award_send"] = task.IsCollected,
                ["game_task_setting"] = JsonNode.Parse($$"""
                    {"game_task_type":{{task.Kind}},"amount":3,"award_type":2,"award_amount":4,"game_task_state":{{task.State}} }
                    """),
            }), new JsonObject()]),
        };
        LC_GameHall.Instance.GetUserInfo(null);
        Wait(0.5);
        Nimbo_Messager.Instance.TriggerMessage(new Msg_TaskComplete(LC_TaskType.Answer, 1));
        Nimbo_Messager.Instance.TriggerMessage(new Msg_TaskComplete(LC_TaskType.Answer, 9));
        Assert.Equal(["获得1/3个鞭炮", "答对3/3题", "参加1/3次争霸赛", "获得3/3个红包", "答对3/3题"], Listed);
        Assert.True(LC_TaskDataMgr.Get.GenerateComplentTaskData(out var body));
        Assert.Equal("""{"task_data":[{"game_task_type":1,"amount":3,"is_award_send":false}]}""", JsonData.Write(body));
        Assert.False(LC_TaskDataMgr.Get.GenerateComplentTaskData(out _));

        Store.InitCattleTaskDate(true, 0, 0, 0, 0);
        School.Faults[Report] = new Fault { Body = """{"code":200}""" };
        Tap($"{Hall}/btn_openTask");
        Tap($"{Rows}/1/btn_get");
        Collect();
        Assert.Equal(4, Store.CattleTaskDateMgr!.Cattle.Amount);
    }

    [Fact]
    public void WhereNothingCanBeSharedNoShareCounts()
    {
        Settings = static settings => settings;
        EnterHall();
        Tap($"{Hall}/btn_invite");
        Tap($"{Invite}/btn_shareWeChat");
        WaitFor(() => Tip == "微信分享失败");
        Assert.Equal("分享0/1次", Listed.Last());
    }

    private void Collect()
    {
        Wait(0.4);
        Tap($"{Reward}/Paper/btn_Ok");
        WaitFor(() => !Sees(Reward));
        Wait(1);
    }

    private void ComeAgain()
    {
        Scenes.Load("LC_Hall");
        Wait(0.1);
        PassGate();
        Tap($"{Hall}/btn_openTask");
    }
}
