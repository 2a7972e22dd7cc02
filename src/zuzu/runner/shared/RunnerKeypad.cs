using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The row of digit keys of the running games. It judges nothing: it only says which key was pressed.</summary>
public sealed class RunnerKeypad : Component
{
    private const float Swell = 1.2f;
    private const double SwellSeconds = 0.2;
    private const double SlideSeconds = 0.5;
    private static readonly Vector2 wayIn = new(0, 550), skillsWayIn = new(-750, 0);

    /// <summary>Raised with the key; its name is its digit.</summary>
    public readonly Signal<SceneObject> Pressed = new();

    [Child("")] private Button[] keys = null!;

    private Motion? unmasking;

    /// <summary>Lies over the keys while none may be pressed.</summary>
    [Stored]
    public SceneObject Mask { get; set; } = null!;

    /// <summary>Slides the skill buttons in from the right, or out again.</summary>
    public static Motion SlideSkills(SceneObject buttons, bool comesIn) => Slide(buttons, skillsWayIn, comesIn);

    /// <summary>Lets a key swell for a moment.</summary>
    public static void Bounce(SceneObject key)
    {
        Engine.Motions.KillAll(key);
        key.ScaleTo(Swell, SwellSeconds).Then(() => key.ScaleTo(1, SwellSeconds));
    }

    /// <summary>Slides the keys in from below the screen, or out again.</summary>
    public Motion Slide(bool comesIn) => Slide(Object, wayIn, comesIn).OwnedBy(this);

    /// <summary>The keys are covered once an answer is judged. Then the second tap of a double tap is not meant for the next question.</summary>
    public void SetMask(bool isShown)
    {
        unmasking?.Kill();
        if (isShown)
            Engine.Input.EndTap();
        Mask.Visible = isShown;
    }

    /// <summary>Takes no keys for some real time.</summary>
    public void MaskFor(double seconds)
    {
        SetMask(true);
        unmasking = this.Later(seconds, () => SetMask(false));
    }

    protected override void OnCreated()
    {
        foreach (var key in keys)
            key.Clicked.Add(() => Press(key.Object));
    }

    private static Motion Slide(SceneObject what, Vector2 way, bool comesIn) =>
        what.MoveBy(comesIn ? way : -way, SlideSeconds).Ease(Easing.OutBack);

    private void Press(SceneObject key)
    {
        // a key that slides in is not under the mask yet
        if (Mask.Visible)
            return;
        Bounce(key);
        Pressed.Raise(key);
    }
}
