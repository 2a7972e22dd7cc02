using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>A story before the exercise is skipped where it can be.</summary>
public sealed class PreludeSolver : Solver<Prelude>
{
    protected override void GoOn()
    {
        if ((Exercise.Find("ToTheTask") ?? At("Skip")) is { Showing: true } button)
            Child.Hand.Tap($"{button}");
    }
}
