using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Sets each rod to the number that it wants, and submits.</summary>
public abstract class AbacusSolver<T> : Solver<T> where T : Component
{
    protected override bool Err() => Child.Refused(() =>
    {
        var rod = Exercise.Object.All<MathsBeadManager>(hidden: false)[0];
        Child.Push($"{rod.Object}", $"down{(DigitOf(rod) + 1) % 4}^");
        Child.Submit();
    });

    protected override void Solve()
    {
        foreach (var rod in Exercise.Object.All<MathsBeadManager>(hidden: false))
        {
            var digit = DigitOf(rod);
            Child.MyTurn();
            Child.Push($"{rod.Object}", (digit >= 5 ? "up0v " : "") + (digit % 5 > 0 ? $"down{digit % 5 - 1}^" : ""));
            Child.Submit();
        }
    }

    private static int DigitOf(MathsBeadManager rod) => rod.targetCalculateNumber / (int)Math.Pow(10, (int)rod.countingUnit);
}

public sealed class Canvas_Part5_2Solver : AbacusSolver<Canvas_Part5_2>;
public sealed class Canvas_Part6_2Solver : AbacusSolver<Canvas_Part6_2>;
