namespace Zuzu;

/// <summary>The balance in a lesson: its introduction, then free play. The scene says when it begins.</summary>
public sealed class NimboBalance_1Temp : ExplainedBalance
{
    protected override double LastPictureAt => 21;

    public override void SecondLoad()
    {
        ShowExamples(false);
        RestPos();
    }

    protected override double Speak(int tip) => zuzuAudioTips.ElementAtOrDefault(tip) is { } voice ? TalkFor(GameSounds.Play(voice)) : 0;
}
