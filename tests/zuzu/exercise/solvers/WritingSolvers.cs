using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class Canvas_Part4_1Solver : Solver<Canvas_Part4_1>
{
    protected override void Solve() => Exercise.Object.All<TracingManager>().ForEach(Child.Trace);
}

public sealed class Canvas_Part5_3Solver : Solver<Canvas_Part5_3>
{
    protected override void Solve() => Child.Trace(Exercise.Object.All<TracingManager>()[0]);
}

public sealed class Canvas_Part2_2Solver : Solver<Canvas_Part2_2>
{
    protected override void Solve() => Child.Write(Exercise.Object.All<WriteNumberCtrl>()[0]);
}
