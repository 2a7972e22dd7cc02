using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class Canvas_Part2_1Solver : Solver<Canvas_Part2_1>
{
    protected override bool Err() => Child.Refused(Child.Submit);

    protected override void Solve()
    {
        var board = At("Part_Drag").Get<DragManager>()!;
        foreach (var (task, rod) in Exercise.Object.All<MathsBeadManager>().Index())
        {
            foreach (var (fruit, place) in board.list_nowSceneDragSprites.Zip(At("Part_Drag/Image_Wait").Children))
                if (fruit.Grid_id == task && place.Children is [var piece])
                    Child.Carry(piece, board.Grids[task]);
            Child.MyTurn();
            Child.Push($"{rod.Object}", $"down{rod.targetCalculateNumber - 1}^");
            Child.Submit();
        }
    }
}

public sealed class Canvas_Part6_3Solver : Solver<Canvas_Part6_3>
{
    protected override bool Err() => Child.Refused(() =>
    {
        foreach (var plank in Exercise.Object.All<BridgeInfo>().OrderBy(static plank => plank.BridgeLength).Take(2))
        {
            Child.Carry(plank.Object, At("ClickPanel/Image_Grid"));
            Child.Hand.Wait(0.2);
        }
    });

    protected override void Solve()
    {
        foreach (var plank in Exercise.Object.All<BridgeInfo>().OrderBy(static plank => plank.indexTarget))
        {
            Child.Carry(plank.Object, At("ClickPanel/Image_Grid"));
            Child.Hand.Wait(0.2);
        }
    }
}

/// <summary>Compares the two amounts itself, and so checks the answers that a scene has written down.</summary>
public sealed class Canvas_part9_1Solver : Solver<Canvas_part9_1>
{
    protected override bool Err() => Child.Refused(() =>
        Child.Tap(At("GameGroup/Emitter").Children[1 + (Amount("LeftStone") > Amount("RightStone") ? 1 : -1)]));

    protected override void Solve()
    {
        for (var left = Exercise.list_stoneItem.Count; left > 0; left--)
        {
            Child.MyTurn();
            Child.Tap(At("GameGroup/Emitter").Children[1 - Math.Sign(Amount("LeftStone") - Amount("RightStone"))]);
            Child.Hand.WaitFor(() => Exercise.list_stoneItem.Count < left);
        }
    }

    private int Amount(string name)
    {
        var stone = At($"GameGroup/Task/TaskNumber/{name}");
        return Typed.Number(stone.Find<Label>("Text")!.Text)
            ?? stone.Find("PointGroup")!.Children.Count(static dot => dot.Visible);
    }
}

public abstract class LeafRaceSolver<T> : Solver<T> where T : LeafRace<T>, new()
{
    protected override bool Err()
    {
        Child.Hand.WaitFor(() => Exercise.RightLeaf != null);
        return Child.Refused(() => Child.Tap(At("GamePanel/LeafBtnGroup/0")));
    }

    protected override void Solve()
    {
        int[] leaves = [7, 2, 6, 8];
        foreach (var leaf in leaves.Skip(Exercise._nowState))
        {
            Child.Hand.WaitFor(() => Exercise.RightLeaf != null);
            Child.Tap(At($"GamePanel/LeafBtnGroup/{leaf}"));
        }
    }
}

public sealed class Canvas_Part8_4Solver : LeafRaceSolver<Canvas_Part8_4>;
public sealed class Canvas_Part8_4_oldSolver : LeafRaceSolver<Canvas_Part8_4_old>;
