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

    protected override void GoOn()
    {
        if (Exercise.ligatureManager.list_ConnectionLine.FirstOrDefault(static point => !point.IsRight) is { } point)
            Child.Join(point.Object, Exercise.ligatureManager.Find("TargertGroup")!.Children[point.index_targertLine]);
    }
}

public sealed class Canvas_Part4_2Solver : Solver<Canvas_Part4_2>
{
    /// <summary>For each right button a lamp goes on.</summary>
    protected override void GoOn()
    {
        if (At("JumpPanel/BtnJumpGroup").Children.ElementAtOrDefault(UIMenuControl.Instance.nowTaskIndex) is not { } button)
            return;
        Child.Tap(button);
        Child.Hand.Wait(1.5);
    }
}

public sealed class SelectNumberSolver : Solver<SelectNumber>
{
    protected override void GoOn()
    {
        if (Exercise.list_onNumBtnInfo.Find(static number => number._btn_This.Interactable && number._target_RectTrans.Showing) is not { } number)
            return;
        Child.Tap(number._self_RectTrans);
        Child.Hand.Wait(0.5);
    }
}

/// <summary>Free play has no answer: one weight is hung on each side. The first brings the button that ends it.</summary>
public sealed class NimboBalance_1TempSolver : Solver<NimboBalance_1Temp>
{
    private const string Panel = "DragPanel/AtWillDragPanel";

    protected override void GoOn()
    {
        if (Exercise.IsMasked)
            return;
        foreach (var (weight, side) in new[] { (1, "Target_Left"), (2, "Target_right") })
            if (At($"{Panel}/DragTemplateGroup/{weight}").Children is [.., var hanging] && At($"{Panel}/DragTargetGroup/Image_balance/{side}/3") is var peg
                && !peg.Get<AtWillDragTarget>()!.IsUsed)
            {
                Child.Carry(hanging, peg);
                Child.Hand.Wait(3);
                return;
            }
        Child.Tap(Exercise.Object.Parent!.Find("Btn_Done")!);
    }
}
