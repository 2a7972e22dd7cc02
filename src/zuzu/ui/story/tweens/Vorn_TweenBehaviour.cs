using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>What one clip of a <see cref="Vorn_TweenTrack"/> does to the picture.</summary>
[Record]
public sealed class Vorn_TweenBehaviour
{
    public bool TweenColor;
    public Gradient Color = Gradient.Read("white white");

    public bool TweenScale;
    public Vector2 StartScale = Vector2.One, EndScale = Vector2.One;

    public bool TweenPosition;

    /// <summary>How much of the way is done at each share of the clip; it may overshoot.</summary>
    public ValueCurve CustomCurve = ValueCurve.Read("0 1");

    /// <summary>The way, from where the picture stood in the last gap.</summary>
    public Vector2 Move;
}
