using System.Numerics;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>A child at an exercise: hands that wait until it is their turn.</summary>
public sealed class Pupil(Hand hand)
{
    private const double LongestStory = 90;

    public Hand Hand => hand;

    private static UIMenuControl Hud => UIMenuControl.Inst!;

    /// <summary>Listens until the child may act.</summary>
    public void MyTurn()
    {
        do
        {
            hand.Wait(0.1);
            hand.WaitFor(static () => !Hud.IsMasked, LongestStory);
            hand.Wait(0.1);
        }
        while (Hud.IsMasked);
    }

    public void Tap(SceneObject thing)
    {
        MyTurn();
        hand.Tap($"{thing}");
    }

    public void Submit() => Tap(Hud.Btn_Submit.Object);

    /// <summary>Gives an answer that is refused; always true.</summary>
    public bool Refused(Action answer)
    {
        MyTurn();
        answer();
        return true;
    }

    /// <summary>Types digits, and submits if the exercise has a button for it.</summary>
    public void Answer(string digits)
    {
        MyTurn();
        foreach (var digit in digits)
            hand.Tap($"{Hud.Trans_NumKeyboard}/{digit}");
        if (Hud.Btn_Submit.Object.Showing)
            hand.Tap($"{Hud.Btn_Submit.Object}");
    }

    /// <summary>Answers a row of a number panel rightly.</summary>
    public void Answer(NeedNumbers row) => Answer(row.str_needNums.Replace("_", ""));

    /// <summary>Answers a row of a number panel with one wrong digit, the last.</summary>
    public void AnswerWrongly(NeedNumbers row)
    {
        var digits = row.str_needNums.Replace("_", "");
        Answer(digits[..^1] + (digits[^1] == '9' ? '8' : '9'));
    }

    /// <summary>Answers all rows of a number panel rightly.</summary>
    public void Answer(InputNumbers panel)
    {
        foreach (var (place, row) in panel.list_numberList.Index())
        {
            hand.WaitFor(() => panel.Row == place);
            Answer(row);
        }
    }

    public void Carry(SceneObject piece, SceneObject place)
    {
        MyTurn();
        hand.Drag($"{piece}", $"{place}");
        hand.Wait(0.5);
    }

    /// <summary>
    /// Pushes beads, written as side, place from above, and way: "down1^ up0v". A way of "-" is too short to count.
    /// </summary>
    public void Push(string rod, string beads)
    {
        foreach (var bead in beads.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var side = bead.StartsWith("up", StringComparison.Ordinal) ? "UpBead" : "DownBead";
            hand.Drag($"{rod}/{side}/MoveGroup/{bead[^2]}", new Vector2(0, bead[^1] switch { '^' => 90, 'v' => -90, _ => 40 }));
            hand.Wait(0.6);
        }
    }
}
