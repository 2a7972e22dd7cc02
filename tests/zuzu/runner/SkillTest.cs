using System.Numerics;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Runner;

/// <summary>What each skill does in a run, alone and with others.</summary>
public sealed class SkillTest : RunTest
{
    private const string Keys = $"{Hud}/NumKeyboard_1b";
    private const int Fairy = 1001, Wheels = 1002, Puzzle = 1003, Dash = 1004, Slow = 1005, Wind = 1006;
    private const int Frog = 1007, Magnet = 1008, Shield = 1009;

    private static Parkour_Role Rival => Racers[2];

    private static float Pace => MathF.Round(Child.RunSpeed / Child.DefaultSpeed, 2);

    private static bool IsHeld => Child.RoleState == RoleStateType.limit;

    private float CloseUpScale => Scenes.FindPath($"{Hud}/CloseUp")!.Scale.X;

    [Theory]
    [InlineData(Fairy, 0.4, 1, 1, false)]
    [InlineData(Wheels, 0.7, 0, 2, false)]
    [InlineData(Dash, 0.5, 1, 2, false)]
    [InlineData(Slow, 1.5, 0, 0.4, false)]
    [InlineData(Wind, 0.55, 0, 1, false)]
    [InlineData(Frog, 1.5, 0, 1, true)]
    [InlineData(Magnet, 1.2, 0, 1, true)]
    [InlineData(Shield, 0.7, 0, 1, false)]
    public void ASkillWorksOnTheChildAndLeavesNothingBehind(int id, double worksAfter, int answers, float pace, bool holds)
    {
        BeginInTheGallery();
        Tap($"Page/Buttons/{id}");
        Wait(worksAfter);
        Photograph($"skill-{id}");
        Assert.Equal((1 + answers, pace, holds, !holds), (Child.QuestionCount, Pace, IsHeld, Sees(Keys)));
        Wait(12);
        AssertFree(Child);
        Answer();
    }

    [Theory]
    [InlineData(Puzzle)]
    [InlineData(Slow)]
    [InlineData(Wind)]
    [InlineData(Frog)]
    [InlineData(Magnet)]
    public void AShieldKeepsASkillOff(int id)
    {
        BeginInTheGallery();
        Tap($"Page/Buttons/{Shield}");
        Child.AddEnergy(100);
        Tap($"Page/Buttons/{id}");
        if (id != Wind)
            WaitFor(() => Child.Object.Find<Puppet>("FxPool/Skill_1(Clone)")!.Clip == "fangyu");
        Wait(0.2);
        Photograph($"skill-{id}-blocked");
        Wait(2);
        Assert.Equal((1, false), (Pace, IsHeld));
        Assert.InRange(Child.HaveEnergy, 100, 105);
        Assert.Single(Child.Find("FxPool")!.Children);
    }

    [Fact]
    public void TheWhirlwindDrainsAllOthersButNeverBelowNothing()
    {
        BeginCalmly();
        Racers[0].AddEnergy(100);
        Racers[1].AddEnergy(40);
        var before = Racers.ConvertAll(racer => racer.HaveEnergy);
        RunGallery.Cast(Wind, Child, Child);
        Assert.Equal([before[0] - 60, 0, 0, before[3]], Racers.Select(racer => racer.HaveEnergy));
    }

    [Fact]
    public void EachPuzzlePotionCostsAPanel()
    {
        BeginCalmly();
        RunGallery.Cast(Puzzle, Rival, Child);
        RunGallery.Cast(Puzzle, Racers[0], Child);
        Wait(1.3);
        Photograph($"skill-{Puzzle}");
        SolvePanel();
        Assert.True(IsHeld);
        SolvePanel();
        Wait(1);
        AssertFree(Child);
        Assert.Equal(1, Child.QuestionCount);
        Answer();
    }

    [Theory]
    [InlineData(Puzzle, 0.9)] // before its panel
    [InlineData(Slow, 1.1)] // before it slows
    [InlineData(Slow, 2)]
    [InlineData(Frog, 1.5)]
    [InlineData(Magnet, 0.5)] // before it pulls
    [InlineData(Magnet, 1.5)]
    public void ACleanseFreesTheChildWhereItStood(int id, double after)
    {
        BeginCalmly(answers: 5);
        var stood = Child.Object.At;
        Rival.Object.At = stood + Vector2.One;
        RunGallery.Cast(id, Rival, Child);
        Wait(after);
        Assert.Contains(id, Child.dics_staySkills.Keys);
        RunGallery.Cast(Shield, Child, Child);
        Wait(1.1);
        Assert.Equal((1, false, 6, stood), (Pace, IsHeld, Child.QuestionCount, Child.Object.At));
        Wait(12);
        AssertFree(Child);
    }

    [Theory]
    [InlineData(0)] // the magnet lets go first
    [InlineData(1.5)] // the spell ends while the child comes out of the magnet
    [InlineData(3)] // and while it is pulled in
    public void FrogAndMagnetAtOnceHoldUntilTheLastLetsGo(double magnetAfter)
    {
        BeginCalmly(answers: 5);
        RunGallery.Cast(Frog, Racers[1], Child);
        Wait(magnetAfter);
        RunGallery.Cast(Magnet, Rival, Child);
        var cast = Visit.App.Engine.Clock.Time;
        WaitFor(() => !IsHeld || Sees(Keys));
        Assert.Equal(Math.Max(4.3 - magnetAfter, 2.9), Visit.App.Engine.Clock.Time - cast, 0.1);
        Wait(1);
        AssertFree(Child);
        Assert.Equal(3, Child.QuestionCount);
        Win();
    }

    [Theory]
    [InlineData(Puzzle)]
    [InlineData(Slow)]
    [InlineData(Frog)]
    [InlineData(Magnet)]
    public void ASecondCastDoesNotForgetTheFirstTarget(int id)
    {
        BeginCalmly();
        RunGallery.Cast(id, Child, Racers[0]);
        Wait(0.5);
        RunGallery.Cast(id, Child, Rival);
        Wait(1.2);
        Photograph($"skill-{id}-close-up");
        Assert.Equal(1, CloseUpScale);
        Assert.All([Racers[0], Rival], rival => Assert.Contains(id, rival.dics_staySkills.Keys));
        Wait(12);
        Assert.All(Racers, AssertFree);
        Assert.Equal(0, CloseUpScale);
    }

    [Theory]
    [InlineData(Puzzle)]
    [InlineData(Frog)]
    public void ASkillWaitsUntilItsTargetHasLanded(int id)
    {
        Open("gallery");
        Enter();
        ParkourGlobalData.list_pathItemInfos[0] = new(true, 6);
        WaitForKeys();
        Answer();
        WaitFor(() => Child.RoleState == RoleStateType.jump);
        RunGallery.Cast(id, Rival, Child);
        WaitFor(() => IsHeld);
        Wait(1.5);
        Assert.True(IsHeld);
        Assert.InRange(Vector2.Distance(Child.List_cubeItem[26].Centre, Child.Object.At), 0, 0.1);
    }

    [Fact]
    public void ASlowThatIsReplacedLastsFromTheSecondHit()
    {
        BeginCalmly();
        RunGallery.Cast(Slow, Rival, Child);
        Wait(3);
        RunGallery.Cast(Slow, Racers[0], Child);
        var cast = Visit.App.Engine.Clock.Time;
        WaitFor(() => Pace != 0.4f);
        Assert.Equal(6.25, Visit.App.Engine.Clock.Time - cast, 0.1);
    }

    [Fact]
    public void AStreakMakesFasterUntilTheChildHasToWait()
    {
        BeginCalmly(answers: 0);
        Answer();
        foreach (var pace in new[] { 1.2f, 1.4f, 1.4f, 1.6f, 1.6f, 1.7f, 1.7f, 1.8f, 1.8f, 1.9f, 1.9f })
        {
            Answer();
            Assert.Equal(pace, Pace);
        }
        WaitFor(() => Child.RoleState == RoleStateType.idleRun);
        Assert.Equal((1, 0), (Pace, Child.ContinuousRightCount));
    }

    [Fact]
    public void TheButtonCastsWhenThereIsEnergyAndThenCoolsDownForTwiceItsNumber()
    {
        BeginCalmly();
        var (button, skill) = ($"{Hud}/SkillBtns/0/But_one", Child.dics_skills[Fairy]);
        Tap(button);
        Assert.Equal(1, Child.QuestionCount);
        Child.AddEnergy(100);
        Tap(button);
        Tap(button);
        Assert.Equal(2, Child.QuestionCount);
        Wait(19);
        Assert.True(skill.IsCD);
        Wait(1.1);
        Assert.True(Sees($"{button}/Light"));
    }

    [Theory]
    [InlineData(Fairy, 1)]
    [InlineData(Magnet, -3)]
    public void APanelInThePlaceOfAQuestionGoesWithThatQuestion(int id, int questionsOn)
    {
        Begin(room: 1, step: 4);
        Calm();
        while (!Child.IsAnsProblem || Child.QuestionCount < 4)
        {
            Answer();
            WaitFor(() => Child.RoleState == RoleStateType.idleRun); // far behind its questions it would come when the panel's time is up
        }
        var number = Child.QuestionCount;
        RunGallery.Cast(id, id == Fairy ? Child : Rival, Child);
        Wait(3.5);
        Assert.Equal(number + questionsOn, Child.QuestionCount);
        Win();
    }

    [Theory]
    [InlineData(1001, "Skill_1")]
    [InlineData(1002, "Skill_2")]
    [InlineData(1003, "Skill_3")]
    [InlineData(1004, "Skill_4")]
    [InlineData(1005, "Skill_5")]
    [InlineData(1006, "Skill_6")]
    [InlineData(1007, "Skill_7_2")]
    public void APresentationIsShownAndClearedAway(int id, string effect)
    {
        BeginInTheGallery("Presentation");
        var (roles, stood) = (Child.Object.Parent!, Child.Object.At);
        Tap($"Page/Buttons/{id}");
        Wait(0.9);
        Assert.NotNull(roles.FindDeep($"{effect}(Clone)"));
        Assert.Equal(id == 1001, Child.IsProtected);
        Wait(20);
        Assert.Null(roles.FindDeep($"{effect}(Clone)"));
        Assert.Equal((false, true), (Child.IsProtected, Child.RoleMeshRenderer.Enabled));
        Assert.Equal(stood.X, Child.Object.At.X, 0.01f);
    }

    [Fact]
    public void ATesterMakesSkillsReadyAndLetsEachRivalCast()
    {
        Open("gallery");
        Global.userInfo.Invite = "tester_1";
        Enter();
        WaitForKeys();
        Tap($"{Hud}/TestBtn");
        Tap($"{Hud}/TestPanel/Ready");
        WaitFor($"{Hud}/SkillBtns/0/But_one/Light");
        foreach (var rival in new[] { 1, 2, 3 })
            Tap($"{Hud}/TestPanel/Rival{rival}");
        Wait(1.5);
        Assert.Equal([Puzzle, Slow, Wind, Frog], Child.dics_staySkills.Keys.Order());
    }

    private void BeginInTheGallery(string page = "Skills")
    {
        Open($"gallery/{page}");
        WaitForKeys();
        Calm();
        Wait(1);
    }

    /// <summary>The child waits at a question, and no rival does anything.</summary>
    private void BeginCalmly(int answers = 0)
    {
        Begin();
        Calm();
        Answer(answers);
        WaitFor(() => Child.RoleState == RoleStateType.idleRun);
    }

    private static void Calm()
    {
        foreach (var rival in Racers.OfType<AICtrl>())
        {
            Array.Fill(rival.AiInfo.ansTimeRange, 10_000);
            rival.AutoAnsQuestion();
        }
    }

    private void SolvePanel()
    {
        WaitFor(() => SpecialQuestionBank.Instance.Answer_table.Count > 0);
        Press(Solution);
        WaitFor(() => SpecialQuestionBank.Instance.main_Question_trans == null);
    }

    private void AssertFree(Parkour_Role racer)
    {
        Assert.Equal(RoleStateType.idleRun, racer.RoleState);
        Assert.Equal((racer.DefaultSpeed, new Vector2(Racer.Size)), (racer.RunSpeed, racer.Object.Scale));
        Assert.True(racer is { IsProtected: false, IsCanSelect: true, IsCanCRight: true, RoleMeshRenderer.Enabled: true });
        Assert.Empty(racer.Find("FxPool")!.Children.Concat(racer.Object.Parent!.Find("FxPool")!.Children));
        Assert.True(Sees(Keys));
    }
}
