using System.Numerics;

namespace Stage;

/// <summary>An area that code can ask for by a point, apart from what takes the pointer: the object's rectangle, or the oval in it.</summary>
public sealed class Zone : Component
{
    [Stored]
    public bool Oval { get; set; }

    internal bool Holds(Vector2 screenPoint)
    {
        if (!Object.Covers(screenPoint))
            return false;
        var fromMiddle = (Object.FromScreen(screenPoint) / Object.Extent + Object.Pivot) * 2 - Vector2.One;
        return !Oval || fromMiddle.LengthSquared() <= 1;
    }
}
