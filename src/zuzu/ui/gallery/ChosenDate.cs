using Stage;

namespace Zuzu;

/// <summary>For the gallery: its label says what the date wheel stands on.</summary>
public sealed class ChosenDate : Component
{
    [Child("")] private Label label = null!;

    private (int, int, int) shown;

    protected override void OnLateFrame()
    {
        var chosen = (DateControl._year, DateControl._month, DateControl._day);
        if (chosen != shown)
            (shown, label.Text) = (chosen, DateControl.GetDateInfo());
    }
}
