using System.Numerics;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Runner;

/// <summary>A child's first run.</summary>
public sealed class GuideTest : RunTest
{
    private const string Guide = "Parkour/NewPlayerGuide/Canvas_GuideUI";
    private const string Lifted = $"{Guide}/GuidePanel";

    private static bool IsGuiding => NewPlayerGuide.Instance.IsGuideing;

    private double TimeScale => Visit.App.Engine.Clock.Scale;

    [Theory]
    [InlineData(ScreenShape.Wide, 0, 0, "3+4=7", 0)]
    [InlineData(ScreenShape.Tablet, 1, 0, "10+1=11", 1)] // one key twice, and a skill that needs a target
    [InlineData(ScreenShape.Long, 2, 7, "50+50=100", 0)]
    public void BothStepsAreTakenWhateverElseIsPressed(ScreenShape shape, int room, int step, string sum, int slot)
    {
        EnterAs("10000000001", shape);
        LC_PersistentData.Instance.SelfInfo = new() { id = "child", name = "豆豆", headIcon = "1", character = slot };
        Enter(room, step);
        var keypad = Scenes.FindPath($"{Hud}/NumKeyboard_1b")!;
        var keys = keypad.Children.Select(key => (Key: key, key.At)).ToList();
        var answer = AskFirst(sum);
        WaitFor(() => ParkourGlobalData.IsPlaying);
        for (var key = 0; !IsGuiding; key++)
            TapAt(keys[key % 10].Key.ScreenAt + new Vector2(0, 50));
        Wait(30);
        Assert.All(keys, each => Assert.Equal(keypad.ToScreen(each.At).X, each.Key.ScreenAt.X, 1f));
        Photograph($"guide-answer-{shape}");
        Assert.All(Racers, racer => Assert.Equal(1, racer.QuestionCount));
        foreach (var digit in answer)
        {
            keys.FindAll(each => each.Key.Name != $"{digit}").ForEach(each => TapAt(each.Key.ScreenAt));
            TapAt(Scenes.FindPath($"{Guide}/finger")!.ScreenAt);
        }
        Assert.Equal((2, 2, 1), (Child.QuestionCount, LC_PersistentData.Instance.Guide, TimeScale));
        Assert.Equal(keys, keypad.Children.Select(key => (key, key.At)));
        Assert.Equal(0, ParkourGlobalData.dics_StatisticalQuestionData.Values.Sum(bank => bank.errorCount));

        // of two skills the dearer one is ready first only if the other cools down
        if (slot == 1)
            Child.list_activeSkills[0].ReleaseSkill(Child);
        Child.AddEnergy(50);
        WaitFor(() => IsGuiding);
        Wait(1);
        Photograph($"guide-skill-{shape}");
        Tap($"{Lifted}/{slot}/But_one");
        if (slot == 1)
        {
            Wait(0.4);
            Tap($"{Hud}/SkillBtns/1/But_three/0");
        }
        Assert.Equal((true, 10, 1), (Child.list_activeSkills[slot].IsCD, LC_PersistentData.Instance.Guide, TimeScale));
        Win();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WhoLeavesInTheGuideHasSeenIt(int step)
    {
        EnterAs("10000000001");
        Enter(room: 5, step: 8);
        WaitFor(() => IsGuiding);
        if (step == 2)
        {
            foreach (var digit in Solution)
                Tap($"{Lifted}/{digit}");
            Child.AddEnergy(50);
            WaitFor(() => IsGuiding);
        }
        const string Dialog = "Parkour/NewPlayerGuide/Canvas_Leave/Return_panple/Box";
        Wait(0.5);
        Photograph($"guide-columns-{step}");
        Tap($"{Lifted}/BtnBack");
        Wait(0.6);
        Photograph("guide-leave");
        Tap($"{Dialog}/Stay");
        Assert.Equal(0, TimeScale);
        Tap($"{Lifted}/BtnBack");
        Tap($"{Dialog}/Leave");
        Arrive("MainPage");
        Assert.Equal((10, 1), (LC_PersistentData.Instance.Guide, TimeScale));

        Enter();
        WaitForKeys();
        Win();
    }

    /// <summary>Makes a sum the first question, with all behind its "=" to be typed.</summary>
    private static string AskFirst(string sum)
    {
        var (question, first) = (ParkourGlobalData.list_questions[0], sum.IndexOf('=') + 1);
        question.str_question = sum;
        question.list_emptyIndexs.Clear();
        question.list_emptyIndexs.AddRange(Enumerable.Range(first, sum.Length - first));
        question.list_strAns.Clear();
        question.list_strAns.AddRange(sum[first..].Select(digit => $"{digit}"));
        return sum[first..];
    }
}
