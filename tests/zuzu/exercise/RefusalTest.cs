using Stage;

namespace Tests.Zuzu.Exercise;

/// <summary>Every part of a lesson refuses an answer, and does not leave the child alone then.</summary>
public sealed class RefusalTest : ExerciseTest
{
    private const string Help = "UIMenuControl/Btn_Help";

    /// <summary>The mascot thinks along, a voice says how to find out, and the hand does not ask for the same answer again, not even when help is asked for. The child goes on from there to the end.</summary>
    [Theory]
    [MemberData(nameof(Parts))]
    public void ARefusedAnswerLeadsOn(string scene)
    {
        OpenInLesson(scene);
        if (!Solver.Err(Scenes, Child))
            return;
        var (isHelped, isThoughtOver) = (false, false);
        LookOn(20);
        Assert.Equal((true, true), (isHelped, isThoughtOver));
        if (Sees(Help))
        {
            MyTurn();
            Tap(Help);
            LookOn(5);
        }
        Solve();

        void LookOn(double seconds)
        {
            for (var end = Clock.RealTime + seconds; Clock.RealTime < end;)
            {
                Wait(0.1);
                isHelped |= Heard.Any(static clip => clip.IsSpeech);
                isThoughtOver |= Hud.Object.Find<Puppet>("SpeakAnim/zuzuAnim_new")!.Clip is "think" or "talk-think";
                Assert.False(Hud.IsBeginSubmitGuide);
            }
        }
    }
}
