using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>
/// A board with one puzzle. The child taps a free cell, then a number; one that stands in the same row, column or square
/// already pulses together with its doubles and goes.
/// </summary>
public abstract class SudokuBoard<T> : SingleFrameworkWithTemplate<T> where T : SudokuBoard<T>
{
    private const double PulseSeconds = 0.2;

    /// <summary>Holds the buttons of 1, 2, 3 and so on.</summary>
    public SceneObject NumberSelect = null!;

    /// <summary>Holds the squares, each of them its rows, each of those its cells.</summary>
    public SceneObject GridTransform = null!;

    /// <summary>Of cells that show the tapped number, of free cells, and of given ones.</summary>
    public SKColor highlightedColor;
    public SKColor normalColor;
    public SKColor fixedColor;

    /// <summary>An entry has left the board full. It stays open, so this can come again.</summary>
    public readonly Signal Filled = new();

    private readonly List<Spot> places = [];
    private readonly List<Motion> pulses = [];
    private Spot? selected;

    /// <summary>The cells by square, row in the square, and column in the square.</summary>
    public NumberInput[,,] SudokuGrid { get; private set; } = null!;

    /// <summary>The free cell that a number goes into.</summary>
    public NumberInput? SeleSudokuObj => selected?.Cell;

    /// <summary>Where the free cell lies that was selected last.</summary>
    public int selesquare { get; private set; }
    public int selerow { get; private set; }
    public int selecolumn { get; private set; }

    public int initial_square => sudoMatrix.Length;
    public int initial_column => initial_square / initial_row;

    /// <summary>How many rows a square has; as many squares stand side by side.</summary>
    public abstract int initial_row { get; }

    /// <summary>The board row by row, with a dot for a free cell.</summary>
    protected abstract string[] sudoMatrix { get; }

    public void OnSudokuItemClick(NumberInput cell, int square, int row, int column)
    {
        selected = cell.isfixed ? null : new(cell, square, row, column);
        if (selected != null)
            (selesquare, selerow, selecolumn) = (square, row, column);
        foreach (var place in places)
            place.Cell.Find("Selected")?.Visible = place == selected;
        HighlightSameItem(cell);
    }

    public void HighlightSameItem(NumberInput cell)
    {
        var number = cell.txtvalue.Text;
        foreach (var (each, _, _, _) in places)
            each.Get<Picture>()!.Ink = number != "" && each.txtvalue.Text == number ? highlightedColor : InkOf(each);
    }

    /// <summary>Writes the number of a button, counted from 0, into the selected cell.</summary>
    public void OnSelectionInput(int i)
    {
        if (selected == null)
            return;
        // an earlier clash goes first: it must neither count as an entry nor take this one along
        pulses.ForEach(static pulse => pulse.Complete());
        pulses.Clear();
        selected.Cell.txtvalue.Text = $"{i + 1}";
        CheckRowAndColumn();
    }

    public void CheckRowAndColumn()
    {
        if (selected is not { Cell.txtvalue: { Text: not "" } entry } here)
            return;
        var doubles = places.FindAll(other => other != here && other.Cell.txtvalue.Text == entry.Text && Meet(here, other));
        if (doubles.Count > 0)
        {
            foreach (var (cell, square, row, column) in doubles)
            {
                Pulse(cell);
                OnClash(square, row, column);
            }
            Pulse(here.Cell).Then(() =>
            {
                entry.Text = "";
                UIMenuControl.Inst?.PlayWrongAudioTip();
            });
        }
        else if (places.TrueForAll(static place => place.Cell.txtvalue.Text != ""))
        {
            ShowTip.Instance.ShowMessageDelayHide("恭喜你完成本关卡");
            Filled.Raise();
        }
    }

    /// <summary>A cell holds the number that was just entered.</summary>
    protected virtual void OnClash(int square, int row, int column)
    {
    }

    protected override void OnCreated()
    {
        SudokuGrid = new NumberInput[initial_square, initial_row, initial_column];
        foreach (var (square, rows) in GridTransform.Children.Index())
            foreach (var (row, cells) in rows.Children.Index())
                foreach (var (column, cell) in cells.Children.Index())
                    Lay(new(cell.Get<NumberInput>()!, square, row, column));
        foreach (var (i, key) in NumberSelect.Children.Take(initial_square).Index())
            key.Get<Button>()!.Clicked.Add(() => OnSelectionInput(i));
    }

    private void Lay(Spot place)
    {
        var (cell, square, row, column) = place;
        var given = sudoMatrix[RowOf(place)][ColumnOf(place)];
        cell.Init();
        cell.isfixed = given != '.';
        cell.txtvalue.Text = cell.isfixed ? $"{given}" : "";
        cell.Get<Picture>()!.Ink = InkOf(cell);
        cell.btn.Clicked.Add(() => OnSudokuItemClick(cell, square, row, column));
        SudokuGrid[square, row, column] = cell;
        places.Add(place);
    }

    private SKColor InkOf(NumberInput cell) => cell.isfixed ? fixedColor : normalColor;

    private int RowOf(Spot place) => place.Square / initial_row * initial_row + place.Row;

    private int ColumnOf(Spot place) => place.Square % initial_row * initial_column + place.Column;

    private bool Meet(Spot one, Spot other) =>
        one.Square == other.Square || RowOf(one) == RowOf(other) || ColumnOf(one) == ColumnOf(other);

    private Motion Pulse(NumberInput cell)
    {
        pulses.Add(cell.Object.ScaleTo(1.1f, PulseSeconds).Legs(2));
        return pulses[^1];
    }

    private sealed record Spot(NumberInput Cell, int Square, int Row, int Column);
}
