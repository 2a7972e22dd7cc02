using Zuzu;

namespace Tests.Zuzu.Runner;

/// <summary>In the steps of room 1 that lead across ten, ten of the child's questions are picture puzzles.</summary>
public sealed class PuzzleRunTest : RunTest
{
    private static SpecialQuestionBank Panels => SpecialQuestionBank.Instance;
    private static string? OpenPanel => Panels.input_table.Count > 0 ? Panels.main_Question_trans?.Name : null;

    [Theory]
    [InlineData(4, 2008)]
    [InlineData(5, 2009)]
    [InlineData(6, 2010)]
    [InlineData(7, 2012)]
    [InlineData(8, 2011)]
    [InlineData(9, 2013)]
    public void EachStepTeachesItsWayTenTimes(int step, int panel)
    {
        Begin(room: 1, step);
        var shown = new List<string?>();
        while (Child.CanAnswer)
        {
            shown.Add(OpenPanel);
            Answer();
        }
        Win();
        Assert.Equal(Enumerable.Repeat($"{panel}(Clone)", 10), shown.OfType<string>());
    }

    [Fact]
    public void APanelThatIsNotSolvedInTimeLetsTheChildRunOn()
    {
        var number = ReachAPanel();
        Press(Wrong(Solution[0]));
        Wait(18);
        Assert.Equal(number, Child.QuestionCount);
        Wait(2.5);
        Assert.Equal(number + 1, Child.QuestionCount);
        Win();
    }

    [Fact]
    public void APanelAnswersNothingOnceTheRunIsOver()
    {
        var number = ReachAPanel();
        ParkourGlobalData.nowGameState = GameStateType.Over;
        Wait(25);
        Assert.Equal((number, null), (Child.QuestionCount, Panels.main_Question_trans));
    }

    [Fact]
    public void APanelThatIsLeftOpenDoesNotReachIntoTheNextRun()
    {
        EnterAs("10000000001");
        LC_PersistentData.Instance.Guide = NewPlayerGuide.Done;
        Enter(room: 1, step: 4);
        WaitForKeys();
        while (OpenPanel == null)
            Answer();
        Press(Wrong(Solution[0]));
        Tap($"{Hud}/BtnBack");
        Tap($"{Hud}/Return_panple/Box/Leave");
        WaitFor(() => Scenes.Active.Name != "Game_Parkour");
        Wait(3);

        Enter(room: 1, step: 4);
        WaitForKeys();
        Wait(20);
        Assert.Equal((1, null), (Child.QuestionCount, OpenPanel));
        Win();
    }

    private int ReachAPanel()
    {
        Begin(room: 1, step: 4);
        while (OpenPanel == null)
            Answer();
        return Child.QuestionCount;
    }
}
