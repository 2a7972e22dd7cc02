using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>An area in which a stick, its first child, appears under the finger. Its direction is that of the finger.</summary>
public sealed class FloatVirtualAxis : VirtualAxis<FloatVirtualAxis>
{
    /// <summary>Where the finger went down.</summary>
    public Vector2 vecPointDown { get; private set; }

    protected override int Sense => 1;

    protected override SceneObject FindBase() => Object.Children[0];

    protected override void OnPointerDown(Pointer pointer)
    {
        Out.Visible = true;
        Out.WorldAt = vecPointDown = PointOf(pointer);
    }

    protected override void LetGo()
    {
        base.LetGo();
        Out?.Visible = false;
    }
}
