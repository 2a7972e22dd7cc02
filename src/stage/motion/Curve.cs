using System.Numerics;

namespace Stage;

/// <summary>A soft line through points, walked at an even pace.</summary>
internal sealed class Curve
{
    private const int StepsPerPoint = 10;

    private readonly Vector2[] dots;
    private readonly float[] ways;

    public Curve(Vector2[] points)
    {
        dots = new Vector2[(points.Length - 1) * StepsPerPoint + 1];
        ways = new float[dots.Length];
        for (var i = 0; i < dots.Length; i++)
        {
            dots[i] = Between(points, i / StepsPerPoint, i % StepsPerPoint / (float)StepsPerPoint);
            ways[i] = i == 0 ? 0 : ways[i - 1] + Vector2.Distance(dots[i - 1], dots[i]);
        }
    }

    public Vector2 At(float share)
    {
        var way = ways[^1] * share;
        var next = Array.FindIndex(ways, passed => passed >= way);
        if (next <= 0)
            return next == 0 ? dots[0] : dots[^1];
        return Vector2.Lerp(dots[next - 1], dots[next], (way - ways[next - 1]) / (ways[next] - ways[next - 1]));
    }

    /// <summary>Catmull-Rom: the direction at each point is that from its neighbour before to the one after.</summary>
    private static Vector2 Between(Vector2[] points, int from, float t)
    {
        var (a, b) = (points[Math.Max(0, from - 1)], points[from]);
        var (c, d) = (points[Math.Min(from + 1, points.Length - 1)], points[Math.Min(from + 2, points.Length - 1)]);
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }
}
