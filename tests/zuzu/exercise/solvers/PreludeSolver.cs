using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>A story before the exercise is skipped.</summary>
public sealed class PreludeSolver : Solver<Prelude>
{
    protected override void Solve() => Child.Hand.Tap($"{Exercise.Find("ToTheTask") ?? At("Skip")}");
}
