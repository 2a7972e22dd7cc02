using Stage;

namespace Zuzu;

/// <content>What the child sees at once of an answer: a right one gets a tick and a cheer, over a wrong one the mascot thinks, too.</content>
public sealed partial class UIMenuControl
{
    private const double SecondsOfTick = 0.7;
    private const string Thinks = "think";
    private const string ThinksAloud = "talk-think";

    [Child("RightAnswer")] private SceneObject rightAnswer = null!;

    /// <summary>The field that the child has typed into since its last right answer; none where a number task owns the keypad.</summary>
    private SceneObject? typed;

    /// <summary>The child is right: the mascot cheers, and what was typed gets a tick. Each solved task says so by itself.</summary>
    public void Praise()
    {
        if (typed.Live() is { Showing: true } field)
            PraiseAnswer(field);
        else
            Cheer();
        typed = null;
    }

    /// <summary>A tick shines on a right answer for a moment. It takes no presses.</summary>
    /// <param name="answer">Where the tick comes.</param>
    /// <param name="leaving">What makes way for the next task at once, as a whole: it stays in sight under the tick.</param>
    public void PraiseAnswer(SceneObject answer, SceneObject? leaving = null)
    {
        var seen = rightAnswer.Copy(Object);
        seen.Children[0].ScreenAt = answer.ScreenAt;
        if (leaving?.Copy(leaving.Parent) is { } copy)
        {
            copy.PutUnder(seen, keepPlace: true);
            copy.SiblingIndex = 0;
        }
        seen.Visible = true;
        new Sequence(seen).Pause(SecondsOfTick).Then(seen.Remove);
        Cheer();
    }

    /// <summary>The mascot looks as if it were looking for the mistake itself; what it says now, it says so.</summary>
    public void ThinkAlong()
    {
        if (!speech.Visible)
            _anim_zuzu_new.Play(Thinks).Queue("idle", loop: true);
    }

    private void Cheer()
    {
        Engine.Input.EndTap();
        if (!speech.Visible)
            _anim_zuzu_new.Play("cheer").Queue("idle", loop: true);
    }
}
