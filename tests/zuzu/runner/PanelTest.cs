using Stage;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu;

/// <summary>The picture puzzles, played on their page of the gallery.</summary>
public sealed class PanelTest : AppTest
{
    public PanelTest()
    {
        Open("gallery/Panels");
        Wait(0.6);
    }

    private static SpecialQuestionBank Panels => SpecialQuestionBank.Instance;
    private static SceneObject Panel => Panels.main_Question_trans!;
    private static string Typed => string.Join('|', Panels.input_table.Select(cell => cell.Text));
    private SceneObject Holder => Get<PanelGallery>("Panels").Object.Find("Race")!;

    [Fact]
    public void EveryPanelCanBeSolvedAndLeadsToTheNext()
    {
        string[] titles = [.. SpecialQuestionBank.template_table.Select(id => $"Panel {id}"),
            .. SpecialQuestionBank.oxPre_table.Select(id => $"Quiz {id}")];
        foreach (var title in titles)
        {
            WaitFor(() => Read("Panels/Title") == title);
            AssertTrueAsDrawn();
            Press(string.Concat(Panels.Answer_table));
        }
    }

    [Fact]
    public void EveryPanelIsTrueForTheSumsThatReachIt()
    {
        foreach (var id in SpecialQuestionBank.template_table)
            Try(PanelGallery.BankFor(id), question => Panels.Open(id, question, Holder, null, 1));
        foreach (var bank in ParkourCsv_QuestionBankInfo.Instance.configDics.Keys)
            Try(bank, question => Panels.main_fun(Holder, null, question, 1));

        void Try(int bank, Action<QuestionInfo> open)
        {
            var all = QuestionBank.Instance.GetAllQuestionByQID(bank);
            foreach (var question in all.Chunk(Math.Max(1, all.Count / 4)).Select(some => some[0]))
            {
                Panels.Drop();
                open(question);
                AssertTrueAsDrawn();
            }
            Wait(0.02);
        }
    }

    /// <summary>The run's own sums have no panel here, so that plain ones take their place.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NoSumComesTwiceInARow(bool inQuiz)
    {
        ParkourGlobalData.list_questionIDs.Add(2101);
        var last = "";
        for (var i = 0; i < 200; i++)
        {
            Panels.Drop();
            if (inQuiz)
                Panels.New_main_fun(Holder, "2013");
            else
                Panels.main_fun(Holder, null, null, 1);
            Assert.NotEqual(last, last = string.Join(' ', Panel.Children[2].Children.Select(Solved)));
        }
    }

    [Fact]
    public void AWrongBoxIsEmptiedAndTheRightOnesStay()
    {
        Show(2008, "a:8_b:5_c:13");
        Press("231");
        Assert.Equal("2|3|1", Typed);
        Press("4");
        Panels.OnInputClick("1");
        Assert.Equal("2|3|14", Typed);
        Assert.False(Get<Group>("Panels/Keys").TakesHits);
        Wait(0.6);
        Assert.Equal("2|3|", Typed);
        Press("13");
        WaitFor(() => Panels.main_Question_trans == null);
    }

    [Fact]
    public void ASecondPanelWaitsAndEachCallsBackOnce()
    {
        var closed = "";
        Show(2008, "a:8_b:5_c:13", () => closed += "first ");
        Panels.main_fun(Holder, () => closed += "second", new() { questionBankID = 2005, str_num = "a:8_b:5_c:13" }, 1);
        Panels.Finish_fun();
        Panels.Finish_fun();
        Wait(0.3);
        Assert.Equal(("first ", "2004(Clone)"), (closed, Assert.Single(Holder.Children).Name));

        Visit.App.Engine.Clock.Scale = 0;
        Wait(5);
        Visit.App.Engine.Clock.Scale = 1;
        Wait(19.5);
        Assert.Equal(("first ", 1), (closed, Panels.nowTimer));
        Wait(1);
        Assert.Equal("first second", closed);
    }

    [Fact]
    public void AQuizDeletesWholeBoxesAndRepeatsNoSumBeforeAllHaveCome()
    {
        Panels.Drop();
        Assert.Null(Panels.New_main_fun(Holder, "1001"));
        var sums = new HashSet<string>();
        for (var i = 0; i < 16; i++)
        {
            Panels.Drop();
            Panels.New_main_fun(Holder, "2008");
            Assert.True(sums.Add(string.Join(' ', Panels.Answer_table)));
        }
        var answers = Panels.Answer_table;
        Press(answers[0] + answers[1]);
        Tap("Panels/Keys/Delete");
        Assert.Equal($"{answers[0]}|{answers[1]}|", Typed);
        Tap("Panels/Keys/Delete");
        Assert.Equal($"{answers[0]}||", Typed);
        Assert.False(Panels.Input_Submit_niuniu());
        Panels.OnInput_delete_All_Click();
        foreach (var digit in string.Concat(answers))
            Panels.OnInputClick_OX($"{digit}", null);
        Assert.True(Panels.Input_Submit_niuniu());
    }

    [Fact]
    public void TheClockOfAQuizWaitsWhileAWrongBoxShakes()
    {
        var clock = Visit.App.Engine.Scenes.Make("Envelope").Add<QuizClock>();
        Panels.Drop();
        Panels.New_main_fun(Holder, "2008");
        Panels.OnInputClick_OX("0", null);
        Assert.Equal(("0||", true), (Typed, clock.IsPaused));
        Wait(0.6);
        Assert.Equal(("||", false, true), (Typed, clock.IsPaused, Get<Group>("Panels/Keys").TakesHits));
    }

    private sealed class QuizClock : Component, IPanelClock
    {
        public bool IsPaused { get; private set; }

        public void PauseTime(bool isPause) => IsPaused = isPause;
    }

    private void Show(int id, string values, Action? closed = null)
    {
        Panels.Drop();
        Panels.Open(id, new() { str_num = values }, Holder, closed, 1);
    }

    private void Press(string digits)
    {
        foreach (var digit in digits)
            Tap($"Panels/Keys/{digit}");
    }

    /// <summary>What stands in the place of a number once its box is filled.</summary>
    private static string Solved(SceneObject number) =>
        Panels.input_table.FindIndex(box => box.Object.Parent!.Parent == number) is >= 0 and var box
            ? Panels.Answer_table[box] : number.Get<Label>()!.Text;

    /// <summary>
    /// Reads the rows of the open panel as a child does, with the answers filled in: all sides of a "=" are equal.
    /// </summary>
    private static void AssertTrueAsDrawn()
    {
        var rows = Panel.Children[2].Children.Concat(Panel.Children[3].Children).GroupBy(each => each.At.Y)
            .OrderByDescending(row => row.Key)
            .Select(row => string.Concat(row.OrderBy(each => each.At.X)
                .Select(Solved)))
            .Select(row => row.Replace('−', '-').Replace('×', '*').Replace('÷', '/').Split('…')[0]).ToList();
        var sums = rows.Where(row => row.Contains('=')).Select(row => row[0] == '=' ? rows[0] + row : row).ToList();
        Assert.NotEmpty(Panels.Answer_table);
        Assert.NotEmpty(sums);
        Assert.All(sums, sum =>
            Assert.True(sum.Split('=').Select(Arithmetic.Value).Distinct().Count() == 1, $"{Panel.Name}: {sum}"));
    }
}
