using System.Numerics;

namespace Stage;

/// <summary>A zone as it lies on the screen: its middle, and the ways from there to its right and its upper edge.</summary>
internal readonly record struct Outline(Vector2 Middle, Vector2 Right, Vector2 Up, bool Oval)
{
    /// <summary>An oval has no edges to look along; so many directions come within a hundredth of its size.</summary>
    private static readonly Vector2[] Around =
        [.. Enumerable.Range(0, 16).Select(static i => new Vector2(MathF.Cos(i * MathF.PI / 16), MathF.Sin(i * MathF.PI / 16)))];

    private bool IsEmpty => Right == Vector2.Zero || Up == Vector2.Zero;

    public static Outline Of(Zone zone)
    {
        var (toScreen, size) = (zone.Object.World * zone.Object.Space.ToScreen, zone.Object.Extent);
        return new(
            Vector2.Transform((new Vector2(0.5f) - zone.Object.Pivot) * size, toScreen),
            Vector2.TransformNormal(new(size.X / 2, 0), toScreen),
            Vector2.TransformNormal(new(0, size.Y / 2), toScreen),
            zone.Oval);
    }

    /// <summary>Two touch unless there is a direction in which a gap lies between them.</summary>
    public bool Touches(in Outline other)
    {
        if (HasGap(other, other.Middle - Middle) || IsEmpty || other.IsEmpty || HasGapAtEdge(other) || other.HasGapAtEdge(this))
            return false;
        if (Oval || other.Oval)
            foreach (var direction in Around)
                if (HasGap(other, direction))
                    return false;
        return true;
    }

    private bool HasGapAtEdge(in Outline other) => HasGap(other, new(-Right.Y, Right.X)) || HasGap(other, new(-Up.Y, Up.X));

    private bool HasGap(in Outline other, Vector2 direction) =>
        MathF.Abs(Vector2.Dot(other.Middle - Middle, direction)) > Reach(direction) + other.Reach(direction);

    private float Reach(Vector2 direction)
    {
        var along = new Vector2(Vector2.Dot(Right, direction), Vector2.Dot(Up, direction));
        return Oval ? along.Length() : MathF.Abs(along.X) + MathF.Abs(along.Y);
    }
}
