using Stage;

namespace Zuzu;

/// <summary>Each time it is shown, it shows the next of its panels; after the last, none.</summary>
public sealed class ShowGamePart : Component
{
    public List<SceneObject> objPartPanel = [];

    public int nowState { get; private set; } = -1;

    /// <summary>The old panel goes first: an exercise takes the buttons around it along.</summary>
    protected override void OnShown()
    {
        var next = objPartPanel.ElementAtOrDefault(++nowState);
        foreach (var panel in objPartPanel.Where(panel => panel != next))
            panel.Visible = false;
        next?.Visible = true;
    }
}
