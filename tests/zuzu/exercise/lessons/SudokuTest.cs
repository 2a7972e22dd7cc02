using System.Numerics;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class SudokuTest : PartTest
{
    private string board = "";

    /// <summary>Cells are named by square, row and column.</summary>
    [Theory]
    [InlineData("Sudoku6UI", "0/0/0", 2, "0/1/1")]
    [InlineData("Sudoku6UI", "2/0/0", 2, "3/0/0")]
    [InlineData("Sudoku6UI", "0/0/0", 6, "4/0/0")]
    [InlineData("SudokuUI", "0/0/0", 3, null)]
    [InlineData("SudokuUI", "2/0/0", 2, "2/1/1")]
    [InlineData("Sudoku4UI", "0/0/0", 3, "2/1/0")]
    public void AClashPulsesWithItsDoubleAndGoesEvenIfAnotherCellIsChosen(string name, string cell, int number, string? twin)
    {
        Begin(name);
        Enter(cell, number);
        Tap(Cell("0/0/1"));
        Assert.Equal($"{number}", Read(Cell(cell) + "/Text"));
        Assert.True(twin == null || Find(Cell(twin)).Scale.X > 1);
        Wait(0.5);
        Assert.Equal(twin == null ? $"{number}" : "", Read(Cell(cell) + "/Text"));
        Assert.Equal(Vector2.One, Find(Cell(twin ?? cell)).Scale);
    }

    [Fact]
    public void ARightNumberStraightAfterAClashStays()
    {
        Begin("Sudoku4UI");
        Enter("0/0/0", 1);
        Tap($"{board}/Keys/4");
        Wait(1);
        Assert.Equal("4", Read(Cell("0/0/0") + "/Text"));
    }

    [Fact]
    public void AGivenCellOnlyLightsItsEquals()
    {
        Begin("Sudoku4UI");
        var sudoku = Scenes.First<Sudoku4UI>()!;
        Press(Cell("0/0/0"));
        Enter("1/1/0", 3);
        Assert.Equal(("", "4", 3), (Read(Cell("0/0/0") + "/Text"), Read(Cell("1/1/0") + "/Text"), Lit()));
        Tap(Cell("0/0/0"));
        Assert.Equal(0, Lit());

        int Lit() => sudoku.GridTransform.All<NumberInput>().Count(cell => cell.Get<Picture>()!.Ink == sudoku.highlightedColor);
    }

    [Fact]
    public void AFullBoardCongratulatesAndEndsThePartOnce()
    {
        Begin("Sudoku4UI");
        Solve();
        Scenes.First<Sudoku4UI>()!.CheckRowAndColumn();
        Assert.Equal(("恭喜你完成本关卡", 1), (Tip, Ends));
    }

    [Fact]
    public void ABoardCanBeCalledOverAnyPage()
    {
        Open("gallery/Keypad");
        SudokuUI.simpleShow();
        Assert.Equal("7", SudokuUI.Inst!.SudokuGrid[1, 0, 1].txtvalue.Text);
        SudokuUI.simpleHide();
        Assert.False(SudokuUI.isSimpleShow());
    }

    private void Begin(string name)
    {
        OpenInLesson($"Sudoku_{name}");
        board = $"CanvasBasePart/{name}";
    }

    private string Cell(string place) => $"{board}/Board/Squares/{place}";

    private void Enter(string cell, int number)
    {
        Press(Cell(cell));
        Tap($"{board}/Keys/{number}");
    }
}
