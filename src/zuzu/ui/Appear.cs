using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>Comes in with a little spring whenever it is shown, also while game time stands still.</summary>
public sealed class Appear : Component
{
    /// <summary>Waits before it comes, so that several come one after another.</summary>
    public float delay;

    private Vector2 full;
    private Motion? coming;

    protected override void OnCreated() => full = Object.Scale;

    protected override void OnShown()
    {
        coming?.Kill();
        Object.Scale = Vector2.Zero;
        coming = Object.ScaleTo(full, 0.35).Ease(Easing.OutBack).After(delay).OnRealTime();
    }
}
