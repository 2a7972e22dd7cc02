namespace Tests.Zuzu.Exercise;

/// <summary>Boards on which pieces are dragged to where they belong. Pieces are named by their waiting places, from 0.</summary>
public sealed class DragToGridTest : ExerciseTest
{
    [Theory]
    [InlineData("Ducks_CallBackDragComplete", "CallBackDragComplete", "2 0 4 1 3")]
    [InlineData("Turtles_Part5_1", "Canvas_Part5_1", "2 0 3 1")]
    [InlineData("Apples_Part5_1", "Canvas_Part5_1", "1 2 0")]
    [InlineData("Chicks_Part6_1", "Canvas_Part6_1", "1 2 0")]
    public void EveryPieceHasItsGridAndSlidesBackFromAnyOther(string scene, string exercise, string grids)
    {
        OpenInLesson(scene);
        var goals = grids.Split(' ').Select(int.Parse).ToArray();
        HelpLeadsTo($"{exercise}/Part_Drag/Image_Wait/0", $"{Find($"{exercise}/Part_Drag/Image_Grid").Children[goals[0]].Children[0]}");
        Carry($"{exercise}/Part_Drag", 0, goals[1]);
        Assert.Equal(["题目：0"], Mistakes);
        foreach (var (piece, grid) in goals.Index())
            Carry($"{exercise}/Part_Drag", piece, grid);
        WaitFor("Part/GameOver/Dialog");
        Assert.Equal(1, Lamps);
        Assert.Single(Mistakes);
    }

    [Fact]
    public void PeachesAreSharedOnceAllPlatesHoldTheSame()
    {
        const string two = "Drag2And3Ctrl/Drag1Panel/Part_Drag";
        const string three = "Drag2And3Ctrl/Drag2Panel/Part_Drag";
        OpenInLesson("Peaches_Drag2And3Ctrl");
        Carry(two, 0, 0);
        Carry(two, 3, 0);
        Assert.Equal(["题目：3"], Mistakes);
        Carry(two, 1, 0);
        Carry(Find($"{two}/Image_Grid/0/Plate").Children[0], Find($"{two}/Image_Grid/1"));
        Carry(two, 2, 1);
        Assert.Equal(0, Lamps);
        Carry(two, 3, 0);
        WaitFor(() => Lamps == 1);

        WaitFor(three);
        for (var peach = 0; peach < 6; peach++)
            Carry(three, peach, peach % 3);
        WaitFor("Part/GameOver/Dialog");
        Assert.Equal(2, Lamps);
    }
}
