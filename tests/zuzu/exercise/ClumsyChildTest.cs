namespace Tests.Zuzu.Exercise;

/// <summary>
/// A child that slips all the time, and corrects that, gets through every part of every lesson: what was corrected is no mistake.
/// </summary>
public sealed class ClumsyChildTest : ExerciseTest
{
    private ClumsyPupil child = null!;

    protected override Pupil Child => child;

    [Theory]
    [MemberData(nameof(Parts))]
    public void GetsThroughWithoutAMistake(string scene)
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
            throw new InvalidOperationException(
                $"With ZUZU_SEED={TakingTurns.Seed} the child {string.Join(", ", child.Slips)}. Then: {failure.Message}", failure);
        }
    }
}
