using System.Numerics;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>
/// A child at an exercise: hands that wait until it is their turn. Solvers know what is right, and act by these verbs alone; a child
/// that acts in a way of its own overrides them.
/// </summary>
public class Pupil(Hand hand)
{
    private const double LongestStory = 90;

    public Hand Hand => hand;

    protected static UIMenuControl Hud => UIMenuControl.Inst!;

    protected Penman Pen => new(hand, Engine.Current.Input);

    /// <summary>The field that the common keypad types into.</summary>
    private static Field? Waiting =>
        Hud.inputNumbers.Live() is { } panel ? panel.Selected : Hud.CurrentInputObj.Live()?.Get<Field>();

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

    /// <summary>Does what help asks for, if it is that kind of child; false when it has to go on by itself.</summary>
    public virtual bool IsLed() => false;

    /// <summary>Taps what acts at once.</summary>
    public virtual void Tap(SceneObject thing)
    {
        MyTurn();
        hand.Tap($"{thing}");
    }

    /// <summary>Picks a card or a cell, which a second tap would put back.</summary>
    public virtual void Pick(SceneObject thing)
    {
        MyTurn();
        hand.Tap($"{thing}");
    }

    public virtual void Submit()
    {
        MyTurn();
        hand.Tap($"{Hud.Btn_Submit.Object}");
    }

    /// <summary>Types digits.</summary>
    /// <param name="digits">One after another.</param>
    /// <param name="field">Where they belong; none for the fields that wait for them.</param>
    /// <param name="keypad">None for the common one.</param>
    public void Type(string digits, SceneObject? field = null, SceneObject? keypad = null)
    {
        MyTurn();
        if (field != null)
            hand.Tap($"{field}");
        foreach (var digit in digits)
            Type(digit, keypad ?? Hud.Trans_NumKeyboard, field?.Get<Field>() ?? Waiting);
    }

    protected virtual void Type(char digit, SceneObject keypad, Field? field) => hand.Tap($"{keypad}/{digit}");

    /// <summary>Carries a piece, or the uppermost of a pile, to a place.</summary>
    public virtual void Carry(SceneObject piece, SceneObject place)
    {
        MyTurn();
        hand.Drag($"{piece}", $"{place}");
        hand.Wait(0.5);
    }

    /// <summary>Joins two things by a line.</summary>
    public virtual void Join(SceneObject one, SceneObject other)
    {
        MyTurn();
        hand.Drag($"{one}", $"{other}");
        hand.Wait(0.5);
    }

    /// <summary>Draws one stroke through several things.</summary>
    public virtual void Draw(SceneObject[] things)
    {
        MyTurn();
        hand.StrokeOver(Array.ConvertAll(things, static each => $"{each}"));
    }

    /// <summary>Writes a digit, stroke after stroke.</summary>
    public virtual void Write(SceneObject digit) => Pen.Write(digit);

    /// <summary>Pushes a bead by a way on the screen.</summary>
    public virtual void Push(string bead, Vector2 way)
    {
        hand.Drag(bead, way);
        hand.Wait(0.6);
    }

    /// <summary>
    /// Pushes beads, written as side, place from above, and way: "down1^ up0v". A way of "-" is too short to count.
    /// </summary>
    public void Push(string rod, string beads)
    {
        foreach (var bead in beads.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var side = bead.StartsWith("up", StringComparison.Ordinal) ? "UpBead" : "DownBead";
            Push($"{rod}/{side}/MoveGroup/{bead[^2]}", new Vector2(0, bead[^1] switch { '^' => 90, 'v' => -90, _ => 40 }));
        }
    }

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
        Type(digits);
        if (Hud.Btn_Submit.Object.Showing)
            hand.Tap($"{Hud.Btn_Submit.Object}");
    }

    /// <summary>Answers a row of a number panel with one wrong digit, the last.</summary>
    public void AnswerWrongly(NeedNumbers row)
    {
        var digits = row.str_needNums.Replace("_", "");
        Answer(digits[..^1] + (digits[^1] == '9' ? '8' : '9'));
    }

    /// <summary>Traces all that a manager asks for.</summary>
    public void Trace(TracingManager manager)
    {
        hand.Frame();
        while (manager.Shape is { } shape)
        {
            MyTurn();
            Write(shape.Object);
            hand.WaitFor(() => shape.IsCompleted, 1);
            hand.WaitFor(() => manager.Shape is null or { IsCompleted: false, Active: true });
        }
    }

    /// <summary>Writes one row of digits through their checkpoints.</summary>
    public void Write(WriteNumberCtrl row)
    {
        foreach (var digit in row.Object.Children)
        {
            MyTurn();
            hand.Wait(1);
            Write(digit);
        }
    }
}
