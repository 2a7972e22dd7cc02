using System.Numerics;

namespace Zuzu;

/// <summary>A way that a pen goes, as points that lie close together.</summary>
public sealed class PenWay
{
    private const int StepsInAPiece = 24;

    private readonly float[] gone;

    private PenWay(Vector2[] points)
    {
        Points = points;
        gone = new float[points.Length];
        for (var i = 1; i < points.Length; i++)
            gone[i] = gone[i - 1] + Vector2.Distance(points[i - 1], points[i]);
    }

    public Vector2[] Points { get; }

    public float Length => gone[^1];

    /// <summary>From the first point to the last, drawn towards those in between: a Bézier curve.</summary>
    public static PenWay Bent(Vector2[] handles) =>
        new([.. Enumerable.Range(0, StepsInAPiece + 1).Select(step => Between(handles, (float)step / StepsInAPiece))]);

    public static PenWay Joined(PenWay[] pieces) =>
        new([pieces[0].Points[0], .. pieces.SelectMany(static piece => piece.Points[1..])]);

    /// <summary>Where the pen is when it has gone so far.</summary>
    public Vector2 At(float way)
    {
        var next = Array.FindIndex(gone, each => each >= way);
        if (next <= 0)
            return next == 0 ? Points[0] : Points[^1];
        return Vector2.Lerp(Points[next - 1], Points[next], (way - gone[next - 1]) / (gone[next] - gone[next - 1]));
    }

    /// <summary>Where it is heading there, in degrees counter-clockwise from the right.</summary>
    public float HeadingAt(float way) => Heading(At(way + 1) - At(way - 1));

    /// <summary>Points at even distances of at most a step, with both ends.</summary>
    public Vector2[] Every(float step)
    {
        var count = (int)MathF.Ceiling(Length / step);
        return [.. Enumerable.Range(0, count + 1).Select(i => At(Length * i / count))];
    }

    /// <summary>Whether the pen comes near a place between two points of its way.</summary>
    public bool Passes(Vector2 place, float near, float from, float to) =>
        Points.Where((_, i) => gone[i] >= from && gone[i] <= to).Any(point => Vector2.Distance(point, place) < near);

    internal static float Heading(Vector2 direction) => float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X));

    private static Vector2 Between(Vector2[] handles, float share) =>
        handles.Length == 1 ? handles[0] : Between([.. handles.Zip(handles.Skip(1), (a, b) => Vector2.Lerp(a, b, share))], share);
}
