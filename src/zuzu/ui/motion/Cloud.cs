using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>One cloud of a <see cref="CloudLayer"/>.</summary>
public sealed class Cloud
{
    /// <summary>Units a second; below 0 to the left.</summary>
    public float m_MoveSpeed;

    public required SceneObject m_Cloud;

    /// <summary>A copy that comes in at one side while the cloud leaves at the other.</summary>
    public SceneObject? m_CloudFollower;

    public Vector2 m_OriginalLocalPos;
}
