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
    public void PraiseAnswer(IReadOnlyList<Field> answer)
    {
        var seen = rightAnswer.Copy(Object);
        foreach (var slot in answer)
            slot.Object.Copy(slot.Object.Parent).PutUnder(seen, keepPlace: true);
        var tick = seen.Children[0];
        tick.ScreenAt = answer[^1].Object.ScreenAt;
        tick.SiblingIndex = answer.Count;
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
