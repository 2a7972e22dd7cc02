using Stage;

namespace Zuzu;

/// <summary>Asks whether the child wants to leave a run, which goes on behind it.</summary>
public sealed class QuitDialog : Component
{
    private const float OpenScale = 0.85f;
    private const double OpenSeconds = 0.5;
    private const double CloseSeconds = 0.2;

    [Child("Box")] private SceneObject box = null!;
    [Child("Box/Leave")] private Button leave = null!;
    [Child("Box/Stay")] private Button stay = null!;

    private Motion? moving;

    public Signal Left => leave.Clicked;

    public Signal Stayed => stay.Clicked;

    public void Open()
    {
        moving?.Kill();
        Object.Visible = true;
        moving = box.ScaleTo(OpenScale, OpenSeconds).Ease(Easing.OutBack).OnRealTime().OwnedBy(this);
    }

    public void Close()
    {
        moving?.Kill();
        moving = box.ScaleTo(0, CloseSeconds).OnRealTime().OwnedBy(this).Then(() => Object.Visible = false);
    }
}
