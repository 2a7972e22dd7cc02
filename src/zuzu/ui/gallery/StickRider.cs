using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>For the gallery: goes where either kind of stick is pushed, but not out of the object that it stands in.</summary>
public sealed class StickRider : Component
{
    private const float Speed = 6;

    protected override void OnFrame()
    {
        var push = FloatVirtualAxis.direction * FloatVirtualAxis.distance
            - FixedVirtualAxis.direction * FixedVirtualAxis.distance;
        var room = Object.Parent!.Extent / 2;
        Object.At = Vector2.Clamp(Object.At + push * Speed * (float)Clock.Step, -room, room);
    }

    public void ResetWindow() => UIWindowDragable.ResetCoords = true;
}
