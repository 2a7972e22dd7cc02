/*
 * Supplies the puzzle that the base class lays into its cells.
 */
namespace Zuzu;

/// <summary>Nine by nine.</summary>
public sealed class SudokuUI : SudokuBoard<SudokuUI>
{
    /// <summary>
    /// Nine lines divided by 3 make each square three columns wide too.
    /// </summary>
    public override int initial_row => 3;

    protected override string[] sudoMatrix { get; } =
    [
        ".52.71.48",
        "..6.4.125",
        "1.8..27.9",
        "2.549.816",
        "8.4.16537",
        "6.75832.4",
        ".2.764.81",
        "7618.9452",
        "4.9.25.73",
    ];
}
