using Stage;
using Zuzu;

namespace Tests.Zuzu.Runner;

/// <summary>How any skill gets from a button or a rival to its target, shown with skills that do nothing else.</summary>
public sealed class CastingTest : RunTest
{
    private const string OwnSlot = $"{Hud}/SkillBtns/0", AimedSlot = $"{Hud}/SkillBtns/1";
    private const int OnItself = 1001, OnARival = 1005, OfTheSameType = 1007, NeverByRivals = 1008;

    private readonly List<(int Skill, Parkour_Role Target)> hits = [];

    public CastingTest()
    {
        Open("gallery");
        Enter();
        Racers.ForEach(racer => racer.list_activeSkills.Clear());
        Give(Child, OnItself);
        Give(Child, OnARival);
        ParkourGlobalData.list_pathItemInfos[0] = new(true, 6);
        WaitForKeys();
    }

    [Fact]
    public void AButtonCastsOnlyWithEnergyAndThenCoolsDownForTwiceItsNumber()
    {
        Tap($"{OwnSlot}/But_one");
        Assert.Empty(hits);
        Child.AddEnergy(500);
        WaitFor($"{OwnSlot}/But_one/Light");
        Tap($"{OwnSlot}/But_one");
        Tap($"{OwnSlot}/But_one");
        Assert.Equal([(OnItself, Child)], hits);
        Assert.Equal(290, Child.HaveEnergy);
        Wait(3.8);
        Assert.True(Sees($"{OwnSlot}/But_one/CD") && !Sees($"{OwnSlot}/But_one/Light"));
        Wait(0.3);
        Assert.True(!Sees($"{OwnSlot}/But_one/CD") && Sees($"{OwnSlot}/But_one/Light"));
    }

    [Fact]
    public void TheChildChoosesAmongTheRivalsWhoCanBeHit()
    {
        Child.AddEnergy(100);
        Racers[0].IsCanSelect = false;
        Tap($"{OwnSlot}/But_one");
        Tap($"{AimedSlot}/But_one");
        Wait(1.5);
        Photograph("runner-picker");
        Tap($"{AimedSlot}/But_three/0");
        Tap($"{AimedSlot}/But_three/2");
        Assert.Equal([(OnARival, Racers[2])], hits.Skip(1));
        Wait(0.4);
        Assert.Equal(0, Scenes.FindPath($"{AimedSlot}/But_three")!.Scale.X);
    }

    [Fact]
    public void SkillsWaitForTheLandingAndOfTwoAlikeTheLaterOneArrives()
    {
        Answer();
        WaitFor(() => Child.RoleState == RoleStateType.jump);
        Racers[0].AddEnergy(100);
        Racers[0].ReleaseSkill(Give(Racers[0], OnARival), Child);
        Racers[0].ReleaseSkill(Give(Racers[0], OfTheSameType), Child);
        Assert.Empty(hits);
        WaitFor(() => Child.RoleState == RoleStateType.run);
        Assert.Equal([(OfTheSameType, Child)], hits);
    }

    [Fact]
    public void RivalsCastOnOthersButNeverTheHarshSkills()
    {
        Give(Racers[0], OnARival);
        Give(Racers[1], NeverByRivals);
        Give(Racers[1], OnItself);
        foreach (var rival in Racers.OfType<AICtrl>())
        {
            rival.AddEnergy(100);
            rival.AiInfo = new(new() { ansTimeRange = "5_5", SkillProbability = 100, SQ_AnsTimeRange = "1_1" });
        }
        Racers[2].IsCanSelect = false;
        WaitLongFor(() => hits.Count == 12);
        Assert.All(hits, hit => Assert.True(hit.Skill == OnARival && (hit.Target == Child || hit.Target == Racers[1])));
    }

    [Fact]
    public void AHeldRivalDoesNotAnswerUntilItIsFree()
    {
        var rival = Racers[0];
        rival.ChangeState(RoleStateType.limit);
        Wait(40);
        Assert.Equal(1, rival.QuestionCount);
        rival.ChangeState(RoleStateType.idleRun);
        Wait(3);
        Assert.Equal(1, rival.QuestionCount);
        WaitFor(() => rival.QuestionCount == 2);
    }

    [Theory]
    [InlineData(1.2f, "Fx_addSpeed")]
    [InlineData(1.6f, "Fx_addSpeed2")]
    public void WhoRunsFastFeelsTheWindAndBrakesBeforeTheNextSum(float times, string wind)
    {
        WaitFor(() => Child.RoleState == RoleStateType.idleRun);
        Child.RunSpeed *= times;
        Answer();
        Parkour_UIManager.Instance.ShowCRightSkeleton(8);
        Wait(0.6);
        Photograph("runner-fast");
        Assert.Equal("run-jiasu", Child.RoleSkeletonAnim.Clip);
        Assert.Equal([wind], Scenes.FindPath($"{Hud}/FxPanel")!.Children.Where(lines => lines.Visible).Select(lines => lines.Name));
        WaitFor(() => Child.RoleState == RoleStateType.stopRun);
        WaitFor(() => Child.RoleState == RoleStateType.idleRun);
    }

    private Noted Give(Parkour_Role racer, int id)
    {
        var skill = racer.Object.Add<Noted>();
        skill.Init(new(new() { Sk_id = id, Sk_cd = 2, Sk_cost = 10, Sk_isUseSelf = id == OnItself ? 1 : 0, Sk_type = "plain" }), racer);
        skill.Hits = hits;
        racer.list_activeSkills.Add(skill);
        return skill;
    }

    private sealed class Noted : Parkour_Skill
    {
        public List<(int, Parkour_Role)> Hits { get; set; } = [];

        public override void ReceiveSkill(Parkour_Role target)
        {
            base.ReceiveSkill(target);
            Hits.Add((ModelSkill.sk_ID, target));
        }
    }
}
