using System.Numerics;

namespace Stage;

/// <summary>Sinks under the finger, springs back when that lets go or drags it, and tells that it was clicked.</summary>
public class Button : Widget
{
    private const float Stiffness = 900;
    private const float Damping = 27;

    private float depth;
    private float speed;
    private int fingers;

    /// <summary>Raised by a click, the enter key, and a click sent by code.</summary>
    public readonly Signal Clicked = new();

    /// <summary>Heard at the press; <see cref="Input.PlaySound"/> plays it.</summary>
    [Stored]
    public Clip? Sound { get; set; }

    /// <summary>Off for a button that answers a press with a motion of its own.</summary>
    [Stored]
    public bool Sinks { get; set; } = true;

    /// <summary>A double tap counts twice, as on a key. Off where the second click would take back or skip what the first has brought.</summary>
    [Stored]
    public bool CountsTwice { get; set; } = true;

    /// <summary>Does what a click does, if the button takes presses.</summary>
    public void Click()
    {
        if (Interactable)
            OnClicked();
    }

    protected virtual void OnClicked() => Clicked.Raise();

    protected internal override void OnPointerDown(Pointer pointer)
    {
        if (!Takes(pointer))
            return;
        fingers++;
        speed = 0;
        Sink(Sinks ? 1 : 0);
        if (Sound != null)
            Input.PlaySound?.Invoke(Sound);
    }

    protected internal override void OnPointerUp(Pointer pointer) => fingers = Math.Max(0, fingers - 1);

    protected internal override void OnPointerClick(Pointer pointer)
    {
        if (Takes(pointer) && (CountsTwice || !pointer.IsSecondTap))
            OnClicked();
    }

    protected internal override void OnPointerSubmit(Pointer pointer) => Click();

    protected internal override void OnFrame()
    {
        if (depth == 0 && speed == 0 || fingers > 0 && !Input.IsDragged(Object))
            return;
        const float step = (float)Clock.FrameStep;
        speed -= (Stiffness * depth + Damping * speed) * step;
        var next = depth + speed * step;
        var rests = MathF.Abs(next) < 0.01f && MathF.Abs(speed) < 0.3f;
        if (rests)
            speed = 0;
        Sink(rests ? 0 : next);
    }

    protected internal override void OnHidden()
    {
        fingers = 0;
        speed = 0;
        Sink(0);
    }

    private void Sink(float now)
    {
        depth = now;
        Object.Squash = new Vector2(1 + 0.02f * now, 1 - 0.09f * now);
    }
}
