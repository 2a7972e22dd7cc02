using Stage;

namespace Zuzu;

/// <summary>RuVu waits for one touch; it moves the demonstration on by a step.</summary>
public sealed class RuvuClick : Component
{
    public SoundSource audio = null!;

    /// <summary>What goes at the touch, and what comes.</summary>
    public SceneObject flash2 = null!, flash3 = null!;

    protected override void OnPointerDown(Pointer pointer)
    {
        audio.Play();
        flash2.Visible = false;
        flash3.Visible = true;
        Object.Visible = false;
        ToolKit.state++;
    }
}
