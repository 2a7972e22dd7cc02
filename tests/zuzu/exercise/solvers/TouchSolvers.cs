using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class Canvas_Part3_1_oldSolver : Solver<Canvas_Part3_1_old>
{
    protected override bool Err() => Child.Refused(() =>
    {
        var point = Exercise.ligatureManager.list_ConnectionLine[0];
        var targets = Exercise.ligatureManager.Find("TargertGroup")!.Children;
        Child.Join(point.Object, targets[(point.index_targertLine + 1) % targets.Count]);
    });

    protected override void Solve()
    {
        var targets = Exercise.ligatureManager.Find("TargertGroup")!.Children;
        foreach (var point in Exercise.ligatureManager.list_ConnectionLine.Where(static point => !point.IsRight))
            Child.Join(point.Object, targets[point.index_targertLine]);
    }
}

public sealed class Canvas_Part4_2Solver : Solver<Canvas_Part4_2>
{
    protected override void Solve()
    {
        foreach (var button in At("JumpPanel/BtnJumpGroup").Children)
        {
            Child.Tap(button);
            Child.Hand.Wait(1.5);
        }
    }
}

public sealed class SelectNumberSolver : Solver<SelectNumber>
{
    protected override void Solve()
    {
        Child.MyTurn();
        foreach (var number in Exercise.list_onNumBtnInfo.OrderBy(static number => number._indexOfTarget))
        {
            Child.Tap(number._self_RectTrans);
            Child.Hand.Wait(0.5);
        }
    }
}

/// <summary>Free play has no answer: one weight is hung on each side. The first brings the button that ends it.</summary>
public sealed class NimboBalance_1TempSolver : Solver<NimboBalance_1Temp>
{
    protected override void Solve()
    {
        const string panel = "DragPanel/AtWillDragPanel";
        var done = Exercise.Object.Parent!.Find("Btn_Done")!;
        var isExplained = false;
        Exercise.FreePlay.Add(() => isExplained = true);
        Child.Hand.WaitFor(() => isExplained);
        Assert.False(done.Visible);
        foreach (var (weight, side) in new[] { (1, "Target_Left"), (2, "Target_right") })
        {
            Child.Hand.WaitFor(() => !Exercise.IsMasked);
            Child.Carry(At($"{panel}/DragTemplateGroup/{weight}").Children[^1],
                At($"{panel}/DragTargetGroup/Image_balance/{side}/3"));
            Child.Hand.Wait(3);
        }
        Child.Tap(done);
    }
}
