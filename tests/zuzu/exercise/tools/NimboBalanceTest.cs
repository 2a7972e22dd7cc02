using System.Numerics;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class NimboBalanceTest : BalanceTest
{
    private const string Buttons = "Room/Panel/Balance/DragPanel/TipGroup/BtnGroup";

    protected override string Path => "Room/Panel/Balance";

    private NimboBalance Balance => (NimboBalance)Tool;

    [Fact]
    public void EveryTaskIsSolvedByDraggingAndTheFingerComesThreeTimes()
    {
        Begin();
        string[] tasks = [.. Balance.list_taskType1, .. Balance.list_taskType2, .. Balance.list_taskType3];
        Assert.Equal(29, tasks.Length);
        foreach (var (solved, task) in tasks.Index())
        {
            Ask(task);
            var sums = task.Split('=').Select(static side => side.Where(char.IsDigit).Sum(static digit => digit - '0')).ToArray();
            var answer = Math.Abs(sums[0] - sums[1]);
            Hang(0, $"{(task.IndexOf('x') < task.IndexOf('=') ? 'L' : 'R')}{answer}");
            Assert.Equal(task.Replace("x", $"{answer}"), Row);
            Tap($"{Buttons}/SubmitBtn");
            WaitFor(() => !Balance.isGetTaskFromZuzu);
            Assert.Equal(("", solved < 3), (Row, Sees($"{Buttons}/GetTaskBtn/FingerPoint")));
            Listen();
        }
        Tap("Room/Panel/back");
        Assert.Equal((0.5, 1), (Clock.Scale, ZuzuApp.Preferences.Int("_VAVARAVUR_GUIDE_COUNT_SUM")));
        Tap("Page/Back");
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void AWrongPegShowsHowTheBeamStandsAndTheOtherArmTakesNothing()
    {
        Begin();
        Ask("9=4+x");
        Tap($"{Buttons}/SubmitBtn");
        Hang(0, "L5");
        Assert.Equal(("9=4+x", 6, false), (Row, Find(Beam).Turn, Tool.IsMasked));

        Hang(0, "R6");
        Photograph("balance-task");
        Tap($"{Buttons}/SubmitBtn");
        Assert.Equal(("9<4+6", -6), (Row, Find(Beam).Turn));
        Listen();
        Assert.Equal("9=4+x", Row);

        Visit.Hand.Drag(Find(Path).FindDeep("Weight0")!.ScreenAt, Find(Peg("R5")).ScreenAt + new Vector2(38, 40));
        Assert.Equal("9=4+5", Row);
    }

    [Fact]
    public void ClosingDuringThePraiseDoesNotSpoilTheNextTask()
    {
        Begin();
        Ask("1+2=x");
        Hang(0, "R3");
        Tap($"{Buttons}/SubmitBtn");
        Tap("Room/Panel/back");
        Tap("Room/Again");
        Listen();
        Assert.Equal(("1+2=x", true), (Row, Balance.isGetTaskFromZuzu));
    }

    [Fact]
    public void TheIntroductionLevelsTheBeamTwiceAndEndsInATask()
    {
        Open("gallery/exercises/NimboBalance");
        Tap("Room/First");
        foreach (var (seconds, turn) in new[] { (10, 6), (6.7, 0), (20, 6) })
        {
            Wait(seconds);
            Assert.Equal((turn, true, false), (Find(Beam).Turn, Tool.IsMasked, Sees("Room/Panel/back")));
        }
        Listen();
        Assert.Contains('x', Row);
        Assert.True(Sees("Room/Panel/back"));
    }

    private void Begin()
    {
        Open("gallery/exercises/NimboBalance");
        Tap("Room/Again");
        Listen();
    }

    private void Ask(string task)
    {
        Balance.list_taskType1 = Balance.list_taskType2 = Balance.list_taskType3 = [task];
        Tap($"{Buttons}/GetTaskBtn");
        Listen();
        Assert.Equal(task, Row);
    }
}
