using System.Numerics;

namespace Stage;

/// <summary>A coordinate space: the logical screen, or a world that a camera looks at.</summary>
public interface ISpace
{
    /// <summary>The rectangle that root objects are anchored to; zero in a world.</summary>
    Vector2 Extent { get; }

    /// <summary>From the space's units to the logical screen, origin at the lower left.</summary>
    Matrix3x2 ToScreen { get; }
}
