using Start;
using Zuzu;

namespace Tests.Zuzu.Runner;

/// <summary>Plays a run of the park by its keys, however the test has come into it.</summary>
public sealed class ParkRun(Visit visit)
{
    public const string Hud = "Parkour/Canvas_UI", EndPanel = $"{Hud}/GameOverPanel";
    public const double LongestRun = 1200;

    private const string Guide = "Parkour/NewPlayerGuide/Canvas_GuideUI";

    /// <summary>The digits that the child has to type now, into its question or into a panel.</summary>
    public static string Solution =>
        Child.list_OtherTextMeshs != null ? string.Concat(SpecialQuestionBank.Instance.Answer_table)
        : Child.NowQuestionInfo.isTogetherInput == "1" ? Child.NowQuestionInfo.list_strAns[0]
        : string.Concat(Child.NowQuestionInfo.list_strAns);

    private static PlayerCtrl Child => ParkourGlobalData.nowPlayerCtrl!;

    public void WaitForKeys()
    {
        visit.Hand.WaitFor(() => ParkourGlobalData.IsPlaying);
        visit.Hand.Wait(0.6);
    }

    public void Press(string digits)
    {
        foreach (var digit in digits)
            visit.Hand.Tap($"{Hud}/NumKeyboard_1b/{digit}");
    }

    /// <summary>Answers so many questions right, each as soon as the keys take it.</summary>
    public void Answer(int questions = 1)
    {
        for (var left = questions; left > 0 && Child.CanAnswer; left--)
        {
            var number = Child.QuestionCount;
            visit.Hand.WaitFor(() => !Sees($"{Hud}/MaskImage") && Sees($"{Hud}/NumKeyboard_1b"));
            Press(Solution);
            visit.Hand.WaitFor(() => Child.QuestionCount != number || !Child.CanAnswer);
        }
    }

    /// <summary>Answers all that is left, and waits for the end panel.</summary>
    public void Win()
    {
        Answer(ParkourGlobalData.AllQuestionCount);
        visit.Hand.WaitFor(() => Sees(EndPanel), LongestRun);
        Assert.True(Sees($"{EndPanel}/Victory"));
    }

    /// <summary>In a first run: answers, and taps where the finger points, until the guide has shown both its steps.</summary>
    public void FollowGuide()
    {
        var finger = visit.App.Engine.Scenes.FindPath($"{Guide}/finger")!;
        while (LC_PersistentData.Instance.Guide != NewPlayerGuide.Done && Child.CanAnswer)
        {
            visit.Hand.Wait(1.5);
            if (Sees(Guide))
                visit.Hand.TapAt(finger.ScreenAt);
            else
                Answer();
        }
    }

    private bool Sees(string path) => visit.App.Engine.Scenes.FindPath(path) is { Showing: true };
}
