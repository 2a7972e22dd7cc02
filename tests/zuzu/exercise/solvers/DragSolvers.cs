/*
 * Solves exercises in which waiting pieces are dragged into grids, one piece a call. The list of
 * pieces and the children of Image_Wait run in parallel, and this pairing by index tells which
 * piece lies in which place. The derived solvers only name their exercise.
 */
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Carries each piece to its grid; where lengths add up, to the first grid that has room.</summary>
public abstract class DragSolver<T> : Solver<T> where T : Component
{
    /// <summary>Where lengths add up, one of two makes the other too much.</summary>
    protected override bool Err() => Child.Refused(() =>
    {
        var board = Exercise.Object.All<DragManager>(hidden: false)[0];
        var waiting = board.Find("Image_Wait")!.Children;
        // The grid after the right one, going round: with three grids and a Grid_id of 2 it is (2
        // + 1) % 3 = 0.
        var elsewhere = board.Grids[(board.list_nowSceneDragSprites[^1].Grid_id + 1) % board.Grids.Count];
        if (board.isLayout)
            Child.Carry(waiting[0].Children[0], elsewhere);
        Child.Carry(waiting[^1].Children[0], elsewhere);
    });

    protected override void GoOn()
    {
        foreach (var board in Exercise.Object.All<DragManager>(hidden: false))
            foreach (var (piece, place) in board.list_nowSceneDragSprites.Zip(board.Find("Image_Wait")!.Children))
                if (place.Children is [var waiting])
                {
                    Child.Carry(waiting, board.isLayout ? board.Grids.First(grid => HasRoom(grid, piece.templateItemNum)) : board.Grids[piece.Grid_id]);
                    return;
                }

        static bool HasRoom(SceneObject grid, int length) => grid.Children[0].Get<GridItem>()!.HasRoomFor(length);
    }
}

public sealed class CallBackDragCompleteSolver : DragSolver<CallBackDragComplete>;
public sealed class Canvas_Part6_1Solver : DragSolver<Canvas_Part6_1>;
public sealed class Drag2And3CtrlSolver : DragSolver<Drag2And3Ctrl>;
