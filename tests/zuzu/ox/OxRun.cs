using Start;
using Zuzu;

namespace Tests.Zuzu.Ox;

/// <summary>Plays the ox's quiz by its keys, however the test has come into it.</summary>
public sealed class OxRun(Visit visit)
{
    public const string Hud = "OxQuiz/Canvas_UI";

    private const double LongestWait = 90, PanelOpens = 0.55;

    public static OX_PlayerCtrl Child => OX_GlobalData.NowPlayerCtrl!;

    /// <summary>The digits that the question wants.</summary>
    public static string Solution =>
        string.Concat(OX_RedEnvelope.Instance.questionInfo?.list_strAns ?? SpecialQuestionBank.Instance.Answer_table);

    public bool TakesKeys => Sees("NumKeyboard_1b") && !Sees("MaskImage");

    public static string Wrong(string digits) => string.Concat(digits.Select(static digit => (digit - '0' + 1) % 10));

    /// <summary>Whether something of the display is shown.</summary>
    public bool Sees(string path) => visit.App.Engine.Scenes.FindPath($"{Hud}/{path}") is { Showing: true };

    /// <summary>Waits until a question stands and the keys have come up; false when the run has ended instead.</summary>
    public bool WaitForKeys()
    {
        visit.Hand.WaitFor(() => TakesKeys || Sees("GameOverPanel"), LongestWait);
        visit.Hand.Wait(0.25);
        return TakesKeys;
    }

    public OxRun Press(string digits)
    {
        foreach (var digit in digits)
            Tap($"NumKeyboard_1b/NumGroup/{digit}");
        return this;
    }

    public OxRun Answer(int questions = 1)
    {
        for (var left = questions; left > 0 && WaitForKeys(); left--)
            Press(Solution);
        return this;
    }

    /// <summary>Answers all that is left, up to the end panel.</summary>
    public OxRun Win() => Answer(int.MaxValue);

    /// <summary>Lets the time of a question run out, and waits for the panel that follows.</summary>
    public OxRun Miss()
    {
        WaitForKeys();
        visit.Hand.WaitFor(() => Sees("WeChat_panple") || Sees("GameOverPanel"), LongestWait);
        visit.Hand.Wait(PanelOpens);
        return this;
    }

    public OxRun Revive() => Tap("WeChat_panple/bg/Button_ok");

    public OxRun Decline() => Tap("WeChat_panple/bg/Button_cancle");

    public OxRun Pause()
    {
        Tap("BtnBack");
        visit.Hand.Wait(PanelOpens);
        return this;
    }

    public OxRun Resume() => Tap("Return_panple/bg/Button_Continue");

    /// <summary>Goes on from the end panel.</summary>
    public void Continue() => Tap("GameOverPanel/Btn_Continue");

    /// <summary>Leaves before the end.</summary>
    public void Quit() => Pause().Tap("Return_panple/bg/Button_Exit");

    public OxRun Tap(string path)
    {
        visit.Hand.Tap($"{Hud}/{path}");
        return this;
    }
}
