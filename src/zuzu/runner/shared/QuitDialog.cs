using Stage;

namespace Zuzu;

/// <summary>Asks whether the child wants to leave a run, which goes on behind it.</summary>
public sealed class QuitDialog : Component
{
    private const double OpenSeconds = 0.5;
    private const double CloseSeconds = 0.2;
    private const string TryIsSpent = "离开会用掉一次机会，\n要离开吗？";

    public float openScale = 0.85f;
    public SceneObject box = null!;
    public Button leave = null!, stay = null!;
    public Label question = null!;

    /// <summary>What is said where leaving spends a try.</summary>
    public Clip counted = null!;

    private Motion? moving;

    public Signal Left => leave.Clicked;

    public Signal Stayed => stay.Clicked;

    public void Open(bool spendsTry = false)
    {
        moving?.Kill();
        if (spendsTry)
            (question.Text, Get<Overlay>()!.Line) = (TryIsSpent, counted);
        Object.Visible = true;
        moving = box.ScaleTo(openScale, OpenSeconds).Ease(Easing.OutBack).OnRealTime().OwnedBy(this);
    }

    public void CloseNow()
    {
        moving?.Kill();
        (box.Scale, Object.Visible) = (default, false);
    }

    public void Close()
    {
        moving?.Kill();
        moving = box.ScaleTo(0, CloseSeconds).OnRealTime().OwnedBy(this).Then(() => Object.Visible = false);
    }
}
