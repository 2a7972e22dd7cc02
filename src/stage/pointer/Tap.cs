using System.Numerics;

namespace Stage;

/// <summary>
/// A tap that has just ended. Children tap twice, and the first tap may have changed the page: what has come in the place of what they
/// meant does not take the second.
/// </summary>
/// <param name="Target">What answered it; none once that is done with.</param>
/// <param name="At">The point of the screen.</param>
/// <param name="Time">When it ended.</param>
internal sealed record Tap(SceneObject? Target, Vector2 At, double Time)
{
    /// <summary>Seconds until the second tap begins, at most.</summary>
    public const double Pause = 0.4;

    private const float Width = 40;

    /// <summary>Whether a press there is its second.</summary>
    public bool IsRepeatedAt(Vector2 at) => Vector2.Distance(at, At) < Width;
}
