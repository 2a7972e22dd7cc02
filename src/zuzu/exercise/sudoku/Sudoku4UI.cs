namespace Zuzu;

/// <summary>Four by four, in squares of two by two.</summary>
public sealed class Sudoku4UI : SudokuBoard<Sudoku4UI>
{
    public override int initial_row => 2;

    protected override string[] sudoMatrix { get; } =
    [
        ".1.2",
        "2.4.",
        ".4.3",
        "3..4",
    ];
}
