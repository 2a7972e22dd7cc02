using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Traces the digit that a manager asks for.</summary>
public abstract class TracingSolver<T> : Solver<T> where T : Component
{
    protected override void GoOn()
    {
        if (Exercise.Object.All<TracingManager>().Select(static each => each.Shape).FirstOrDefault(static digit => digit is { IsCompleted: false, Active: true }) is { } digit)
            Child.Write(digit.Object);
    }
}

public sealed class Canvas_Part4_1Solver : TracingSolver<Canvas_Part4_1>;
public sealed class Canvas_Part5_3Solver : TracingSolver<Canvas_Part5_3>;

public sealed class Canvas_Part2_2Solver : Solver<Canvas_Part2_2>
{
    protected override void GoOn()
    {
        var row = Exercise.Object.All<WriteNumberCtrl>()[0];
        Child.Hand.Wait(1);
        Child.Write(row.Object.Children[row.list_index]);
    }
}
