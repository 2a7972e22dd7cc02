namespace Zuzu;

/// <summary>Six by six, in squares of two rows and three columns.</summary>
public sealed class Sudoku6UI : SudokuBoard<Sudoku6UI>
{
    public override int initial_row => 2;

    protected override string[] sudoMatrix { get; } =
    [
        "..4...",
        "123.45",
        "..62..",
        ".1....",
        "6.2.14",
        "3...2.",
    ];

    protected override void OnClash(int square, int row, int column) =>
        U.LogError($"有重复----square{square}row{row}column{column}");
}
