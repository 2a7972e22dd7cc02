using Stage;

namespace Zuzu;

/// <content>While the finger points or taps, nothing is covered: the next press ends it, and counts.</content>
public sealed partial class UIMenuControl
{
    private Routine? pointing;
    private Action? afterPointing;

    private bool IsPointing => afterPointing != null;

    /// <summary>Lets the finger point or tap, beginning at the help button.</summary>
    public Motion Point(Motion tour)
    {
        Point(null, Until(tour), HideFinger);
        return tour;
    }

    private void HearPress()
    {
        if (Engine.Input.Primary is { Phase: PointerPhase.Began } finger && !IsMasked && !Object.IsBeneath && finger.Pressed != _Btn_Back.Object)
            EndPointing();
    }

    /// <summary>The finger points or taps until it has shown all, or until the child presses something.</summary>
    /// <param name="on">What it hangs on; none for the help button.</param>
    /// <param name="show">What it does.</param>
    /// <param name="then">Follows once, however it ends.</param>
    private void Point(SceneObject? on, IEnumerator<Wait> show, Action then)
    {
        while (IsPointing)
            EndPointing();
        SetFingerActiveOnGuide(isShowFinger: true, on, isSetParent: true);
        afterPointing = then;
        pointing = Engine.Start(Show(), this);

        IEnumerator<Wait> Show()
        {
            using (show)
                while (show.MoveNext())
                    yield return show.Current;
            EndPointing();
        }
    }

    private void EndPointing()
    {
        if (afterPointing is not { } then)
            return;
        afterPointing = null;
        pointing!.Stop();
        then();
    }

    /// <summary>Waits for a gesture and some seconds more. If nobody waits any longer, the gesture jumps to its end.</summary>
    private static IEnumerator<Wait> Until(Motion gesture, double rest = 0)
    {
        try
        {
            yield return Wait.For(gesture);
        }
        finally
        {
            gesture.Complete();
        }
        if (rest > 0)
            yield return Wait.RealSeconds(rest);
    }
}
