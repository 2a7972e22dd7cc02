using Stage;

namespace Zuzu;

/// <summary>Says in the log when its button is pressed while four sums are right.</summary>
public sealed class ButtonClick : Component
{
    public Button b = null!;
    public CalculateItemScript g1 = null!, g2 = null!, g3 = null!, g4 = null!;

    protected override void OnFirstFrame() => b.Clicked.Add(() =>
    {
        if (g1.isCorrect && g2.isCorrect && g3.isCorrect && g4.isCorrect)
            U.Log("all four are right");
    });
}
