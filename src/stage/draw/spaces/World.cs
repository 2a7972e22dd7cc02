using System.Numerics;

namespace Stage;

/// <summary>
/// A root object whose tree stands in a world of its own: the origin is the middle, 100 picture pixels are a unit,
/// and a camera says which part the screen shows.
/// </summary>
public sealed class World : Component, ISpace
{
    /// <summary>Worlds are drawn by this number, all of them behind the screen's own pages.</summary>
    [Stored]
    public int Number { get; set; }

    /// <summary>Half of what the screen shows in height.</summary>
    [Stored]
    public float HalfHeight
    {
        get => Unit > 0 ? Engine.Screen.Size.Y / (2 * Unit) : field;
        set
        {
            field = value;
            Engine.Redraw();
        }
    } = 5.4f;

    /// <summary>If given, how big a unit is on the screen, in every shape: a higher screen shows more instead.</summary>
    [Stored]
    public float Unit { get; set; }

    /// <summary>The object that the view is centred on; none for the origin.</summary>
    [Stored]
    public SceneObject? Camera { get; set; }

    public const float PixelsPerUnit = 100;

    Vector2 ISpace.Extent => Vector2.Zero;

    public Matrix3x2 ToScreen
    {
        get
        {
            var screen = Engine.Screen.Size;
            var scale = screen.Y / (2 * HalfHeight);
            return Matrix3x2.CreateTranslation(-(Camera?.WorldAt ?? Vector2.Zero))
                * Matrix3x2.CreateScale(scale)
                * Matrix3x2.CreateTranslation(screen / 2);
        }
    }
}
