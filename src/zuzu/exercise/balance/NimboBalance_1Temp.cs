using Stage;

namespace Zuzu;

/// <summary>The balance in a lesson: its introduction, then free play. The scene says when it begins.</summary>
public sealed class NimboBalance_1Temp : ExplainedBalance
{
    /// <summary>The introduction is over, and the weights are the child's.</summary>
    public readonly Signal FreePlay = new();

    /// <summary>The child has hung up a weight.</summary>
    public readonly Signal Hung = new();

    protected override double LastPictureAt => 21;

    public override void SecondLoad()
    {
        ShowExamples(false);
        RestPos();
        FreePlay.Raise();
    }

    public override void ChangeValueOnBalance(List<int> leftValue, List<int> rightValue, AtWillDragTemplate? dragTemplate)
    {
        base.ChangeValueOnBalance(leftValue, rightValue, dragTemplate);
        if (dragTemplate != null)
            Hung.Raise();
    }

    protected override double Speak(int tip)
    {
        if (zuzuAudioTips.ElementAtOrDefault(tip) is not { } voice)
            return 0;
        UIMenuControl.Inst?.EnableZuzuSpeakAnim();
        GameSounds.Play(voice);
        Talk();
        return voice.Length;
    }
}
