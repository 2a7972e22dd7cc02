using Stage;

namespace Zuzu;

/// <summary>Says what the listener beside it makes of a press.</summary>
public sealed class HoldSample : Component
{
    public Label note = null!;

    private LOOK_InputListener listener = null!;

    protected override void OnCreated() => listener = Object.Need<LOOK_InputListener>();

    protected override void OnLateFrame() => note.Text = !listener.isDown ? "up" : listener.isHold ? "held" : "down";
}
