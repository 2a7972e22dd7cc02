using Stage;

namespace Tests.Zuzu.Exercise;

/// <summary>A child that acts in a way of its own gets through every part of every lesson without a mistake.</summary>
public abstract class ChildTest : ExerciseTest
{
    private Pupil child = null!;

    protected sealed override Pupil Child => child;

    [Theory]
    [MemberData(nameof(Parts))]
    public void GetsThrough(string scene)
    {
        OpenInLesson(scene);
        child = Meet(Visit.Hand, new Random(scene.Aggregate(TakingTurns.Seed, static (seed, letter) => 31 * seed + letter)));
        try
        {
            Solve();
            Assert.NotEmpty(Records); // a mistake would be among them
            Assert.All(MistakesWithValues, static written => Assert.Equal(("错误次数：", "0"), written));
        }
        catch (Exception failure)
        {
            throw new InvalidOperationException($"with ZUZU_SEED={TakingTurns.Seed}, {child}: {failure.Message}", failure);
        }
    }

    /// <param name="hand">The child's hand.</param>
    /// <param name="luck">The same for the same ZUZU_SEED and part.</param>
    protected abstract Pupil Meet(Hand hand, Random luck);
}
