using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Carries each piece to its grid, board after board; where lengths add up, to the first grid that has room.</summary>
public abstract class DragSolver<T> : Solver<T> where T : Component
{
    protected override void Solve()
    {
        foreach (var board in Exercise.Object.All<DragManager>())
        {
            Child.Hand.WaitFor($"{board.Object}");
            Child.MyTurn();
            var held = new int[board.Grids.Count];
            foreach (var (piece, place) in board.list_nowSceneDragSprites.Zip(board.Find("Image_Wait")!.Children))
            {
                var length = piece.templateItemNum;
                var grid = board.isLayout ? Array.FindIndex(held, sum => sum + length <= board.gridItemNumber) : piece.Grid_id;
                held[grid] += length;
                Child.Carry(place.Children[0], board.Grids[grid]);
            }
        }
    }
}

public sealed class CallBackDragCompleteSolver : DragSolver<CallBackDragComplete>;
public sealed class Canvas_Part6_1Solver : DragSolver<Canvas_Part6_1>;
public sealed class Drag2And3CtrlSolver : DragSolver<Drag2And3Ctrl>;
