/*
 * Solves the monster exercises: some lay pieces on free places, others fill in number fields.
 * LayingSolver makes one move a call and ends in Submit, which a derived solver can replace by its
 * own last step. The last three solvers have fixed answers, and their Err differs from these by a
 * digit.
 */
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>For exercises whose pieces go from their piles to any free place.</summary>
public abstract class LayingSolver<T> : Solver<T> where T : Component
{
    /// <summary>
    /// This is the child's Submit and not the virtual one below, so an override of that leaves the
    /// refused answer as it is.
    /// </summary>
    protected override bool Err() => Child.Refused(Child.Submit);

    protected override void GoOn()
    {
        var board = Exercise.Object.All<AtWillDragManager>(hidden: false)[0];
        // The childStyle of the free place is also the index of the pile that has its piece.
        if (board.Object.All<AtWillDragTarget>().Find(static place => !place.IsUsed) is { } free)
            Child.Carry(board.Find("DragTemplateGroup")!.Children[free.childStyle], free.Object);
        else
            Submit();
    }

    protected virtual void Submit() => Child.Submit();
}

public sealed class Canvas_Part6_monster_2Solver : LayingSolver<Canvas_Part6_monster_2>;
public sealed class Canvas_part7_monster_3Solver : LayingSolver<Canvas_part7_monster_3>;
public sealed class Canvas_part7_monster_1Solver : RowSolver<Canvas_part7_monster_1>;
public sealed class Canvas_Part8_monster_1Solver : RowSolver<Canvas_Part8_monster_1>;

/// <summary>What is laid is counted, too.</summary>
public sealed class Canvas_Part6_monster_1Solver : LayingSolver<Canvas_Part6_monster_1>
{
    protected override void Submit() => Fill(Exercise.Object.All<InputNumbers>(hidden: false)[0]);
}

public sealed class Canvas_part9_monster1Solver : Solver<Canvas_part9_monster1>
{
    protected override bool Err() => Child.Refused(() => Child.Answer("6781"));

    protected override void GoOn()
    {
        // The button is pressed only once Fill returns false.
        if (!Fill(At("InputNumCtrl").All<Field>(hidden: false), ["6", "7", "8", "9", "1", "2", "3", "4"]))
            Child.Submit();
    }
}

/// <summary>Any greater number beside a smaller one will do. The first help has written an 8.</summary>
public sealed class Canvas_part9_monster2Solver : Solver<Canvas_part9_monster2>
{
    /// <summary>
    /// After the 8 a smaller number is due, and 9 is not.
    /// </summary>
    protected override bool Err() => Child.Refused(() => Child.Answer("9"));

    /// <summary>
    /// Pairs of a greater and a smaller number: 8 and 1, 2 and 1, 3 and 1, and so on.
    /// </summary>
    protected override void GoOn() => Fill(At("InputNumCtrl").All<Field>(), ["8", "1", "2", "1", "3", "1", "4", "1", "5", "1", "6", "1"]);
}

public sealed class Canvas_part9_monster3Solver : Solver<Canvas_part9_monster3>
{
    private static readonly string[] signs = ["Less", "Greater", "Less"];

    /// <summary>Its water is not in the cups yet.</summary>
    private SceneObject? FullBottle =>
        At("ImageBG_Pad/BottlePanel").Children.FirstOrDefault(static row => !row.Children[1].Visible)?.Children[0];

    protected override bool Err()
    {
        // The numbers come after the pouring. A tap must make the second child of its row visible,
        // or this would not end.
        while (FullBottle != null)
            GoOn();
        return Child.Refused(() => Child.Answer("787"));
    }

    protected override void GoOn()
    {
        if (FullBottle is { } bottle)
            Child.Tap(bottle);
        else if (At("BtnPanel").Visible)
            Child.Tap(At($"BtnPanel/{signs[At("ImageBG_Pad/TipsPanel").Children.Count(static statement => statement.Visible) - 1]}"));
        else
            Fill(At("InputNumCtrl").All<Field>(), ["7", "8", "6"]);
    }
}
