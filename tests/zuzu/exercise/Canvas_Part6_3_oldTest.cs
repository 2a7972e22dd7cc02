using Stage;

namespace Tests.Zuzu.Exercise;

public sealed class Canvas_Part6_3_oldTest : ExerciseTest
{
    private const string Board = "Canvas_Part6_3_old/Part_Drag";

    [Fact]
    public void EachFullRowShowsItsMarksAndTheLastOneEndsThePage()
    {
        Open("gallery/Rods");
        Carry(Board, piece: 0, grid: 0);
        Carry(Board, piece: 1, grid: 0);
        Assert.False(Sees("Canvas_Part6_3_old/GridMask/0"));
        Carry(Board, piece: 2, grid: 0);
        var marks = Find($"{Board}/Image_Grid/0/Rod").All<Picture>(hidden: false).Select(static each => each.Object.Name);
        Assert.Equal(["First", "First", "Second", "Second", "Second"], marks.Where(static name => name is "First" or "Second"));

        foreach (var (piece, grid) in new[] { (1, 1), (3, 1), (4, 2), (5, 2) })
            Carry(Board, piece, grid);
        WaitFor("UIMenuControl/ZuzuGoodJob_new/Zuzu");
        Photograph("rods");
    }
}
