using Stage;

namespace Zuzu;

/// <summary>The balance in a lesson: its introduction, then free play. The scene says when it begins.</summary>
public sealed class NimboBalance_1Temp : ExplainedBalance
{
    /// <summary>The introduction is over, and the weights are the child's.</summary>
    public readonly Signal FreePlay = new();

    protected override double LastPictureAt => 21;

    public override void SecondLoad()
    {
        ShowExamples(false);
        RestPos();
        FreePlay.Raise();
    }

    protected override double Speak(int tip)
    {
        if (zuzuAudioTips.ElementAtOrDefault(tip) is not { } voice)
            return 0;
        UIMenuControl.Inst?.EnableZuzuSpeakAnim();
        return TalkFor(GameSounds.Play(voice));
    }
}
