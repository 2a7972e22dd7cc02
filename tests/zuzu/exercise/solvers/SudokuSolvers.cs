using System.Globalization;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>
/// Solves a board as a child is taught to: from what it sees, where only one number is left for a cell or one cell for a
/// number.
/// </summary>
public abstract class SudokuSolver<T> : Solver<T> where T : SudokuBoard<T>
{
    protected override bool Err() => Child.Refused(() =>
    {
        var cells = Exercise.GridTransform.All<NumberInput>();
        var free = cells.First(IsFree);
        var beside = cells.First(cell => !IsFree(cell) && cell.Object.Parent!.Parent == free.Object.Parent!.Parent);
        Child.Tap(free.Object);
        Child.Tap(Exercise.NumberSelect.Children[int.Parse(beside.txtvalue.Text, CultureInfo.InvariantCulture) - 1]);
    });

    protected override void GoOn()
    {
        var cells = Exercise.GridTransform.All<NumberInput>();
        List<List<NumberInput>> units =
        [
            .. Units(cell => cell.Object.Parent!.Parent!),
            .. Units(cell => MathF.Round(cell.Object.ScreenAt.X)),
            .. Units(cell => MathF.Round(cell.Object.ScreenAt.Y)),
        ];
        if (!cells.Exists(IsFree))
            return;
        var (cell, number) = cells.Where(IsFree).SelectMany(Fitting, static (cell, number) => (cell, number)).First(IsSure);
        Child.Tap(cell.Object);
        Child.Tap(Exercise.NumberSelect.Children[number - 1]);
        Assert.Equal($"{number}", cell.txtvalue.Text);

        IEnumerable<List<NumberInput>> Units(Func<NumberInput, object> key) =>
            cells.GroupBy(key).Select(static unit => unit.ToList());

        IEnumerable<int> Fitting(NumberInput cell) => Enumerable.Range(1, Exercise.initial_square)
            .Where(number => !units.Exists(unit => unit.Contains(cell)
                && unit.Exists(other => other.txtvalue.Text == $"{number}")));

        bool IsSure((NumberInput Cell, int Number) move) => Fitting(move.Cell).Count() == 1
            || units.Exists(unit => unit.Contains(move.Cell)
                && unit.Where(IsFree).Count(cell => Fitting(cell).Contains(move.Number)) == 1);
    }

    private static bool IsFree(NumberInput cell) => cell.txtvalue.Text == "";
}

public sealed class Sudoku4UISolver : SudokuSolver<Sudoku4UI>;
public sealed class Sudoku6UISolver : SudokuSolver<Sudoku6UI>;
public sealed class SudokuUISolver : SudokuSolver<SudokuUI>;
