using Stage;

namespace Tests.Zuzu.Exercise;

/// <summary>A child that does just what help asks for gets through every part of every lesson without a mistake.</summary>
public sealed class ObedientChildTest : ExerciseTest
{
    private ObedientPupil child = null!;

    protected override Pupil Child => child;

    [Theory]
    [MemberData(nameof(Parts))]
    public void HelpLeadsToTheEnd(string scene)
    {
        OpenInLesson(scene);
        child = new(Visit.Hand, new Random(scene.Aggregate(TakingTurns.Seed, static (seed, letter) => 31 * seed + letter)));
        try
        {
            Solve();
        }
        catch (StuckException stuck)
        {
            throw new StuckException($"with ZUZU_SEED={TakingTurns.Seed}: {stuck.Message}");
        }
        Assert.All(MistakesWithValues, static written => Assert.Equal(("错误次数：", "0"), written));
    }
}
