/*
 * Works an abacus one move a call: GoOn compares the digit wanted with the one shown now, pushes a
 * bead, and submits once they agree. Canvas_Part2_1Solver carries its fruits first and then falls
 * back on the same bead steps.
 */
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Sets the rod that is in use to the number that it wants, and submits.</summary>
public abstract class AbacusSolver<T> : Solver<T> where T : Component
{
    protected override bool Err() => Child.Refused(() =>
    {
        var rod = Exercise.Object.All<MathsBeadManager>(hidden: false)[0];
        // Bead n pushed up takes those above it along, so an empty rod then shows n + 1. For a 3
        // that is bead (3 + 1) % 4 = 0, which shows 1.
        Child.Push($"{rod.Object}", $"down{(DigitOf(rod, rod.targetCalculateNumber) + 1) % 4}^");
        Child.Submit();
    });

    protected override void GoOn()
    {
        if (Exercise.Object.All<MathsBeadManager>(hidden: false).Find(static rod => rod.IsUse) is not { } rod)
            return;
        // The upper bead is settled first. For 7 from 0, 0 / 5 differs from 7 / 5, so it comes
        // down; then lower bead 7 % 5 - 1 = 1 goes up.
        var five = rod.isUseUpBead ? 5 : 10;
        var (digit, shown) = (DigitOf(rod, rod.targetCalculateNumber), DigitOf(rod, rod.NowShowNumber));
        if (shown == digit)
            Child.Submit();
        else if (shown / five != digit / five)
            Child.Push($"{rod.Object}", shown < digit ? "up0v" : "up0^");
        else
            Child.Push($"{rod.Object}", shown < digit ? $"down{digit % five - 1}^" : $"down{digit % five}v");
    }

    private static int DigitOf(MathsBeadManager rod, int number) => number / (int)Math.Pow(10, (int)rod.countingUnit);
}

public sealed class Canvas_Part5_2Solver : AbacusSolver<Canvas_Part5_2>;
public sealed class Canvas_Part6_2Solver : AbacusSolver<Canvas_Part6_2>;

/// <summary>First come the fruits that belong into the juicer.</summary>
public sealed class Canvas_Part2_1Solver : AbacusSolver<Canvas_Part2_1>
{
    protected override bool Err() => Child.Refused(Child.Submit);

    protected override void GoOn()
    {
        var board = At("Part_Drag").Get<DragManager>()!;
        var juicer = board.Grids.Single(static grid => grid.Visible);
        var fruits = board.list_nowSceneDragSprites.Zip(At("Part_Drag/Image_Wait").Children);
        // With no fruit left, the default pair has a null Second, and the beads follow.
        if (fruits.FirstOrDefault(each => each.First.Grid_id == juicer.SiblingIndex && each.Second.Children.Count > 0).Second is { } place)
            Child.Carry(place.Children[0], juicer);
        else
            base.GoOn();
    }
}
