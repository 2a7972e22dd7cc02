using Stage;

namespace Zuzu;

/// <summary>A cell of a sudoku board. The board fills it and hears its taps.</summary>
public sealed class NumberInput : Component
{
    /// <summary>Its digit is given by the puzzle.</summary>
    public bool isfixed;

    public Label txtvalue { get; private set; } = null!;
    public Button btn { get; private set; } = null!;

    /// <summary>Finds its parts; also while the board is hidden.</summary>
    public void Init() => (btn, txtvalue) = (Get<Button>()!, Object.Find<Label>("Text")!);
}
