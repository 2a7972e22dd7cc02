using Stage;

namespace Zuzu;

/// <content>What the child sees at once of an answer: a right one gets a tick and a cheer, over a wrong one the mascot thinks, too.</content>
public sealed partial class UIMenuControl
{
    private const double SecondsOfTick = 0.7;
    private const string Thinks = "think";
    private const string ThinksAloud = "talk-think";

    [Child("RightAnswer")] private SceneObject rightAnswer = null!;

    /// <summary>A right answer stays in sight for a moment, while the next task already begins under it. It takes no presses.</summary>
    /// <param name="row">The whole of it as it stands, or the next task's signs would make it wrong.</param>
    /// <param name="lastSlot">Where the tick comes.</param>
    public void PraiseAnswer(SceneObject row, SceneObject lastSlot)
    {
        var seen = rightAnswer.Copy(Object);
        var tick = seen.Children[0];
        tick.ScreenAt = lastSlot.ScreenAt;
        var copy = row.Copy(row.Parent);
        copy.PutUnder(seen, keepPlace: true);
        copy.SiblingIndex = 0;
        seen.Visible = true;
        new Sequence(seen).Pause(SecondsOfTick).Then(seen.Remove);
        _anim_zuzu_new.Play("cheer").Queue("idle", loop: true);
    }

    /// <summary>The mascot looks as if it were looking for the mistake itself; what it says now, it says so.</summary>
    public void ThinkAlong()
    {
        if (!speech.Visible)
            _anim_zuzu_new.Play(Thinks).Queue("idle", loop: true);
    }
}
