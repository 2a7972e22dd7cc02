using System.Numerics;

namespace Stage;

/// <summary>Motions of an object's place, size and turn.</summary>
public static class Moves
{
    /// <summary>Moves to a place counted as <see cref="SceneObject.At"/> is.</summary>
    public static Tween<Vector2> MoveTo(this SceneObject target, Vector2 at, double seconds) =>
        new(target, () => target.At, value => target.At = value, at, seconds, Vector2.Lerp);

    public static Tween<float> MoveXTo(this SceneObject target, float x, double seconds) =>
        new(target, () => target.At.X, value => target.At = target.At with { X = value }, x, seconds, float.Lerp);

    public static Tween<float> MoveYTo(this SceneObject target, float y, double seconds) =>
        new(target, () => target.At.Y, value => target.At = target.At with { Y = value }, y, seconds, float.Lerp);

    public static Tween<Vector2> MoveBy(this SceneObject target, Vector2 way, double seconds) =>
        new(target, () => target.At, value => target.At = value, way, seconds, static (from, way, share) => from + way * share);

    /// <summary>Moves to a place counted from the parent's pivot.</summary>
    public static Tween<Vector2> MoveLocalTo(this SceneObject target, Vector2 at, double seconds) =>
        new(target, () => target.LocalAt, value => target.LocalAt = value, at, seconds, Vector2.Lerp);

    /// <summary>Moves to a place in the units of the target's space.</summary>
    public static Tween<Vector2> MoveWorldTo(this SceneObject target, Vector2 at, double seconds) =>
        new(target, () => target.WorldAt, value => target.WorldAt = value, at, seconds, Vector2.Lerp);

    /// <summary>Moves to a place of the logical screen, from whatever space the object stands in.</summary>
    public static Tween<Vector2> MoveScreenTo(this SceneObject target, Vector2 at, double seconds) =>
        new(target, () => target.ScreenAt, value => target.ScreenAt = value, at, seconds, Vector2.Lerp);

    /// <summary>Moves in hops of a height.</summary>
    public static Tween<Vector2> JumpTo(this SceneObject target, Vector2 at, float height, int hops, double seconds) =>
        new(target, () => target.At, value => target.At = value, at, seconds, (from, to, share) =>
        {
            var hop = share * hops % 1;
            return Vector2.Lerp(from, to, share) + new Vector2(0, 4 * height * hop * (1 - hop));
        });

    /// <summary>Moves along a soft curve through all points, counted as <see cref="SceneObject.At"/> is.</summary>
    public static Tween<Vector2> MoveAlong(this SceneObject target, IReadOnlyList<Vector2> points, double seconds)
    {
        Curve? curve = null;
        return new(target, () => target.At, value => target.At = value, points[^1], seconds,
            (from, _, share) => (curve ??= new Curve([from, .. points])).At(share));
    }

    public static Tween<Vector2> ScaleTo(this SceneObject target, Vector2 scale, double seconds) =>
        new(target, () => target.Scale, value => target.Scale = value, scale, seconds, Vector2.Lerp);

    public static Tween<Vector2> ScaleTo(this SceneObject target, float scale, double seconds) => target.ScaleTo(new Vector2(scale), seconds);

    /// <summary>Grows from nothing, as a pop-up opens.</summary>
    public static Tween<Vector2> GrowTo(this SceneObject target, float scale, double seconds) =>
        target.ScaleTo(scale, seconds).From(Vector2.Zero);

    /// <summary>Flies to where another object stands now, and shrinks on the way.</summary>
    public static Motion FlyInto(this SceneObject target, SceneObject goal, double seconds, float scale = 0) =>
        new Tween<(Vector2 At, Vector2 Scale)>(target, () => (target.WorldAt, target.Scale),
            value => (target.WorldAt, target.Scale) = value, (goal.WorldAt, new(scale)), seconds,
            static (from, to, share) => (Vector2.Lerp(from.At, to.At, share), Vector2.Lerp(from.Scale, to.Scale, share)));

    public static Tween<float> ScaleXTo(this SceneObject target, float x, double seconds) =>
        new(target, () => target.Scale.X, value => target.Scale = target.Scale with { X = value }, x, seconds, float.Lerp);

    public static Tween<float> ScaleYTo(this SceneObject target, float y, double seconds) =>
        new(target, () => target.Scale.Y, value => target.Scale = target.Scale with { Y = value }, y, seconds, float.Lerp);

    /// <summary>Turns to an angle the shortest way.</summary>
    public static Tween<float> TurnTo(this SceneObject target, float degrees, double seconds) =>
        new(target, () => target.Turn, value => target.Turn = value, degrees, seconds,
            static (from, to, share) => share >= 1 ? to : from + MathF.IEEERemainder(to - from, 360) * share);

    /// <summary>Turns on by an angle, also by several full turns.</summary>
    public static Tween<float> TurnBy(this SceneObject target, float degrees, double seconds) =>
        new(target, () => target.Turn, value => target.Turn = value, degrees, seconds, static (from, way, share) => from + way * share);

    /// <summary>Moves a line's last point.</summary>
    public static Tween<Vector2> PullEndTo(this Line target, Vector2 at, double seconds) =>
        new(target, () => target[^1], value => target[^1] = value, at, seconds, Vector2.Lerp);

    public static Tween<Vector2> SizeTo(this SceneObject target, Vector2 size, double seconds) =>
        new(target, () => target.Size, value => target.Size = value, size, seconds, Vector2.Lerp);
}
