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
            Assert.All(MistakesWithValues, static written => Assert.Equal(("错误次数：", "0"), written));
        }
        catch (Exception failure)
        {
            throw new InvalidOperationException($"with ZUZU_SEED={TakingTurns.Seed}: {failure.Message}", failure);
        }
    }
}
