using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Sets each rod to the number that it wants, and submits.</summary>
public abstract class AbacusSolver<T> : Solver<T> where T : Component
{
    protected override void Solve()
    {
        foreach (var rod in Exercise.Object.All<MathsBeadManager>(hidden: false))
        {
            var digit = rod.targetCalculateNumber / (int)Math.Pow(10, (int)rod.countingUnit);
            Child.MyTurn();
            Child.Push($"{rod.Object}", (digit >= 5 ? "up0v " : "") + (digit % 5 > 0 ? $"down{digit % 5 - 1}^" : ""));
            Child.Submit();
        }
    }
}

public sealed class Canvas_Part5_2Solver : AbacusSolver<Canvas_Part5_2>;
public sealed class Canvas_Part6_2Solver : AbacusSolver<Canvas_Part6_2>;
