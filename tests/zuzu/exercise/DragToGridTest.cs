namespace Tests.Zuzu.Exercise;

/// <summary>Pieces are dragged by the number of their waiting place onto a grid, both from 0.</summary>
public sealed class DragToGridTest : ExerciseTest
{
    [Fact]
    public void EachBoatGoesToTheHutWithItsNumber()
    {
        OpenInLesson("Ducks_CallBackDragComplete");
        const string board = "CallBackDragComplete/Part_Drag";
        Carry(board, 0, 0);
        Assert.Equal(["题目：0"], Mistakes);
        foreach (var (piece, hut) in new[] { (0, 2), (1, 0), (2, 4), (3, 1), (4, 3) })
            Carry(board, piece, hut);
        WaitFor("Part/GameOver/Dialog");
        Assert.Equal(1, Lamps);
        Assert.Single(Mistakes);
    }

    private void Carry(string board, int piece, int grid)
    {
        MyTurn();
        var from = Visit.App.Engine.Scenes.FindPath($"{board}/Image_Wait")!.Children[piece];
        var to = Visit.App.Engine.Scenes.FindPath($"{board}/Image_Grid")!.Children[grid];
        Drag(from.ToString(), to.ToString());
        Wait(0.5);
    }
}
