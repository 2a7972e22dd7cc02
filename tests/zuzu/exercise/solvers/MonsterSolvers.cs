using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>For exercises whose pieces go from their piles to any free place.</summary>
public abstract class LayingSolver<T> : Solver<T> where T : Component
{
    protected override bool Err() => Child.Refused(Child.Submit);

    protected override void Solve()
    {
        Lay(At("DragPanel/AtWillDragPanel"));
        Child.Submit();
    }

    protected void Lay(SceneObject board)
    {
        foreach (var place in board.All<AtWillDragTarget>())
            Child.Carry(board.Find("DragTemplateGroup")!.Children[place.childStyle], place.Object);
    }
}

public sealed class Canvas_Part6_monster_2Solver : LayingSolver<Canvas_Part6_monster_2>;
public sealed class Canvas_part7_monster_3Solver : LayingSolver<Canvas_part7_monster_3>;
public sealed class Canvas_part7_monster_1Solver : RowSolver<Canvas_part7_monster_1>;
public sealed class Canvas_Part8_monster_1Solver : RowSolver<Canvas_Part8_monster_1>;

public sealed class Canvas_Part6_monster_1Solver : LayingSolver<Canvas_Part6_monster_1>
{
    protected override void Solve()
    {
        foreach (var (board, counts) in At("DragPanel").Children.Zip(At("NumPanelGroup").Children))
        {
            Child.Hand.WaitFor(() => board.Showing);
            Lay(board);
            Child.Answer(counts.Get<InputNumbers>()!);
        }
    }
}

public sealed class Canvas_part9_monster1Solver : Solver<Canvas_part9_monster1>
{
    protected override bool Err() => Child.Refused(() => Child.Answer("6781"));

    protected override void Solve()
    {
        Child.Answer("6789");
        Child.Hand.WaitFor($"{At("InputNumCtrl/Task_2")}");
        Child.Answer("1234");
    }
}

public sealed class Canvas_part9_monster2Solver : Solver<Canvas_part9_monster2>
{
    protected override bool Err() => Child.Refused(() => Child.Answer("9"));

    /// <summary>The first help has written an 8.</summary>
    protected override void Solve() => Child.Answer("12131415161");
}

public sealed class Canvas_part9_monster3Solver : Solver<Canvas_part9_monster3>
{
    protected override bool Err()
    {
        Pour();
        return Child.Refused(() => Child.Answer("787"));
    }

    protected override void Solve()
    {
        Pour();
        Child.Answer("786");
        foreach (var sign in new[] { "Less", "Greater", "Less" })
            Child.Tap(At($"BtnPanel/{sign}"));
    }

    private void Pour()
    {
        foreach (var row in At("ImageBG_Pad/BottlePanel").Children)
            Child.Tap(row.Children[0]);
    }
}
