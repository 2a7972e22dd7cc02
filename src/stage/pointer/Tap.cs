using System.Numerics;

namespace Stage;

/// <summary>
/// A tap that has just ended. Children tap twice, and the first tap may have closed or opened a page: what has come in the place of
/// what they meant does not take the second. What stood beside that does, such as the next piece of a pile.
/// </summary>
/// <param name="Target">What answered it.</param>
/// <param name="Place">What that stood in then.</param>
/// <param name="At">The point of the screen.</param>
internal sealed record Tap(SceneObject Target, SceneObject? Place, Vector2 At)
{
    /// <summary>Seconds until the second tap begins, at most.</summary>
    public const double Pause = 0.4;

    private const float Width = 40;

    /// <summary>When it ended.</summary>
    public double Time { get; init; }

    /// <summary>Whether a press there is its second.</summary>
    public bool IsRepeatedAt(Vector2 at) => Vector2.Distance(at, At) < Width;

    /// <summary>Whether a second tap may go to what lies there now.</summary>
    /// <param name="pressed">What lies below the second tap.</param>
    /// <param name="there">What lies below the first now.</param>
    public bool MayMean(SceneObject? pressed, SceneObject? there) => there?.Answerer == Target || Place?.Holds(pressed) == true;
}
