using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>A wheel of numbers that is dragged, tapped or scrolled, and comes to rest on one. It runs on real time.</summary>
public sealed class SpinPicker : Component
{
    private const int Reach = 3;

    /// <summary>The share of the way to its resting place that the wheel makes in a frame.</summary>
    private const float Pull = 0.25f;

    /// <summary>The number at index 0, and how many there are.</summary>
    public int first, count = 1;

    /// <summary>How a number is written: "00", "0岁".</summary>
    public string format = "0";

    /// <summary>The first number follows the last.</summary>
    public bool loops;

    /// <summary>Raised with the index by <see cref="Confirm"/>.</summary>
    public readonly Signal<int> Confirmed = new();

    [Child("Rows/Row")] private Label pattern = null!;

    private readonly List<Label> rows = [];

    /// <summary>In rows: where the wheel stands, and where it is going.</summary>
    private float place, goal;

    /// <summary>Which of the numbers is chosen.</summary>
    public int Index
    {
        get => Wrapped((int)MathF.Round(goal));
        set
        {
            place = goal = Allowed(value);
            ShowRows();
        }
    }

    private float RowHeight => pattern.Object.Size.Y;

    public void Confirm() => Confirmed.Raise(Index);

    protected override void OnCreated()
    {
        rows.Add(pattern);
        while (rows.Count <= 2 * Reach)
            rows.Add(pattern.Object.Copy(pattern.Object.Parent).Get<Label>()!);
        ShowRows();
    }

    protected override void OnPointerDrag(Pointer pointer)
    {
        place = goal = Allowed(place + pointer.Movement.Y / RowHeight);
        ShowRows();
    }

    protected override void OnPointerEndDrag(Pointer pointer) => TurnBy(0);

    protected override void OnPointerClick(Pointer pointer) => TurnBy(-Object.FromScreen(pointer.At).Y / RowHeight);

    protected override void OnPointerScroll(Pointer pointer) => TurnBy(-MathF.Sign(pointer.Wheel.Y));

    protected override void OnFrame()
    {
        if (place == goal)
            return;
        place = MathF.Abs(goal - place) < 0.01f ? goal : float.Lerp(place, goal, Pull);
        ShowRows();
    }

    private void TurnBy(float steps) => goal = Allowed(MathF.Round(goal + steps));

    private float Allowed(float row) => loops ? row : Math.Clamp(row, 0, count - 1);

    private int Wrapped(int row) => (row % count + count) % count;

    /// <summary>A number keeps its label while it is in view, so its text is set once.</summary>
    private void ShowRows()
    {
        var top = (int)MathF.Round(place) - Reach;
        for (var row = top; row < top + rows.Count; row++)
        {
            var label = rows[(row % rows.Count + rows.Count) % rows.Count];
            var away = MathF.Abs(place - row) / Reach;
            label.Object.Visible = Allowed(row) == row;
            label.Text = (first + Wrapped(row)).ToString(format, CultureInfo.InvariantCulture);
            label.Object.At = new(0, (place - row) * RowHeight);
            label.Object.Scale = new(1 - 0.45f * away);
            label.Opacity = Math.Max(0, 1 - 1.1f * away);
        }
    }
}
