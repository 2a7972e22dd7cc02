using Start;
using Zuzu;

namespace Tests.Zuzu.Contest;

/// <summary>Plays a head-to-head race of either mode by its keys, however the test has come into it.</summary>
public sealed class PKRace(Visit visit)
{
    private const double LongestRace = 1200;

    /// <summary>Nobody reads a question and presses its key sooner: that is the second tap of a double tap.</summary>
    private const double Reading = 0.45;

    public static string Hud => $"Main_PKGame/{(PKA_GlobalData.isGame2 ? "Final" : "Lanes")}/Canvas_UI";

    public static PKA_Role Child => PKA_Race.Child!;

    /// <summary>The digits that the child has to type now: the whole answer on the track, or what is open in the sky.</summary>
    public static string Solution => PKA_Race.IsChildInSky
        ? string.Concat(Child.dic_listSkyAnsCube.Values.SelectMany(static blanks => blanks
            .Where(static blank => blank.Text == "?").Take(blanks[0].isTogetherInput ? 1 : blanks.Count)
            .Select(static blank => blank.ans_Q)))
        : Child.NowOnePkQuestionInfo.qinfo is { isTogetherInput: "1" } together ? together.list_strAns[0]
        : string.Concat(Child.NowOnePkQuestionInfo.qinfo.list_strAns);

    public bool TakesKeys => PKA_Race.IsPlaying && Sees("NumKeyboard_1b") && !Sees("MaskImage");

    public static string Wrong(char digit) => $"{(digit - '0' + 1) % 10}";

    /// <summary>Whether something of the display is shown.</summary>
    public bool Sees(string path) => visit.App.Engine.Scenes.FindPath($"{Hud}/{path}") is { Showing: true };

    /// <summary>Waits until the countdown is over and the keys have come in.</summary>
    public PKRace WaitForKeys()
    {
        visit.Hand.WaitFor(() => TakesKeys);
        visit.Hand.Wait(0.6);
        return this;
    }

    public void Press(string digits)
    {
        foreach (var digit in digits)
            visit.Hand.Tap($"{Hud}/NumKeyboard_1b/{digit}");
    }

    public void Use(int skill) => visit.Hand.Tap($"{Hud}/SkillBtns/{skill}/Button");

    /// <summary>Answers so many questions of the track right, and all that the sky asks before them.</summary>
    public PKRace Answer(int questions = 1)
    {
        for (var left = questions; left > 0 && WaitForQuestion(); left--)
            Press(Solution);
        return this;
    }

    /// <summary>Plays through the sky if need be, until a question of the track takes keys; false at the end.</summary>
    public bool WaitForQuestion()
    {
        while (true)
        {
            visit.Hand.Wait(Reading);
            visit.Hand.WaitFor(() => PKA_Race.IsOver || TakesKeys && (PKA_Race.IsChildInSky ? Solution != "" : Child.IsAsking));
            if (!PKA_Race.IsChildInSky)
                return !PKA_Race.IsOver;
            Press(Solution);
        }
    }

    /// <summary>Answers all that is left, and waits for the end panel.</summary>
    public PKRace Win() => Answer(int.MaxValue).WaitForEnd();

    public PKRace WaitForEnd()
    {
        visit.Hand.WaitFor(() => Sees("GameOverPanel"), LongestRace);
        return this;
    }

    /// <summary>Goes on from the end panel.</summary>
    public void Continue() => visit.Hand.Tap($"{Hud}/GameOverPanel/Btn_Continue");

    /// <summary>Leaves before the end.</summary>
    public void Quit()
    {
        visit.Hand.Tap($"{Hud}/BtnBack");
        visit.Hand.Wait(0.6);
        visit.Hand.Tap($"{Hud}/Return_panple/Box/Leave");
    }
}
