using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>A stick on the screen: a knob that is dragged inside a round base. Each kind tells its own state.</summary>
public abstract class VirtualAxis<T> : Component where T : VirtualAxis<T>
{
    /// <summary>Of length 1; zero while the knob is in the middle.</summary>
    public static Vector2 direction { get; private set; }

    /// <summary>How far the knob is from the middle.</summary>
    public static float distance { get; private set; }

    /// <summary>The page or world in whose units the stick measures.</summary>
    public SceneObject? UICamera;

    /// <summary>The base, the knob, and a mark on the base's rim.</summary>
    public SceneObject Out { get; private set; } = null!;
    public SceneObject In { get; private set; } = null!;
    public SceneObject CheckBorder { get; private set; } = null!;

    /// <summary>How far the knob may go.</summary>
    public float MaxDistance { get; private set; }

    /// <summary>Where the pointer was at the last drag, and how far from the middle.</summary>
    public Vector2 outWorldPosIN { get; private set; }
    public float Mouse_Axis_Dis { get; private set; }

    /// <summary>1 when the direction is that of the knob, -1 for the opposite.</summary>
    protected abstract int Sense { get; }

    protected abstract SceneObject FindBase();

    protected Vector2 PointOf(Pointer pointer) =>
        Matrix3x2.Invert((UICamera ?? Object).Space.ToScreen, out var inward)
            ? Vector2.Transform(pointer.At, inward) : pointer.At;

    protected override void OnFirstFrame()
    {
        Out = FindBase();
        (In, CheckBorder) = (Out.Children[0], Out.Children[1]);
        if (UICamera == null)
            throw new InvalidOperationException("虚拟轴未绑定摄像机~~~");
        MaxDistance = Vector2.Distance(Out.WorldAt, CheckBorder.WorldAt);
    }

    protected override void OnPointerDrag(Pointer pointer)
    {
        outWorldPosIN = PointOf(pointer);
        var way = outWorldPosIN - Out.WorldAt;
        Mouse_Axis_Dis = way.Length();
        var unit = Mouse_Axis_Dis > 0 ? way / Mouse_Axis_Dis : Vector2.Zero;
        (distance, direction) = (Math.Min(Mouse_Axis_Dis, MaxDistance), Sense * unit);
        In.WorldAt = Out.WorldAt + unit * distance;
    }

    protected override void OnPointerUp(Pointer pointer) => LetGo();

    protected override void OnHidden() => LetGo();

    protected virtual void LetGo()
    {
        In?.WorldAt = Out.WorldAt;
        (distance, direction) = (0, Vector2.Zero);
    }
}
