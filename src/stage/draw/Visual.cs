using System.Numerics;
using SkiaSharp;

namespace Stage;

/// <summary>A component that is seen.</summary>
public abstract class Visual : Component
{
    private SKColor ink = SKColors.White;

    /// <summary>The colour that it is drawn in; pictures are tinted with it. Its alpha is the opacity.</summary>
    [Stored]
    public SKColor Ink
    {
        get => ink;
        set
        {
            if (ink == value)
                return;
            ink = value;
            Repaint();
        }
    }

    /// <summary>Opacity from 0 to 1.</summary>
    public float Opacity
    {
        get => ink.Alpha / 255f;
        set => Ink = ink.WithAlpha((byte)MathF.Round(Math.Clamp(value, 0, 1) * 255));
    }

    /// <summary>Whether the pointer stops here; also where it is transparent.</summary>
    [Stored]
    public bool TakesHits { get; set; } = true;

    /// <summary>Counts up with every change of what is drawn.</summary>
    internal int Version { get; private set; }

    /// <summary>The size that it has by itself, if any.</summary>
    public virtual Vector2? OwnSize => null;

    /// <summary>Draws into a rectangle from (0, 0) to the size, y down.</summary>
    /// <param name="canvas">Takes the drawing; leave it as it was found.</param>
    /// <param name="size">Width and height in picture pixels, also in a world.</param>
    /// <param name="opacity">The opacity of the groups that it stands in; its own is in <see cref="Ink"/>.</param>
    protected internal abstract void Draw(SKCanvas canvas, Vector2 size, float opacity);

    /// <summary>Where it draws, counted like there; nothing outside is sure to be seen.</summary>
    protected internal virtual SKRect Reach(Vector2 size) => SKRect.Create(size.X, size.Y);

    /// <summary>Has it drawn again.</summary>
    protected virtual void Changed()
    {
        Repaint();
        if (Object is { Size: { X: 0, Y: 0 } })
            Object.PlaceChanged();
    }

    /// <summary>Has it drawn again in the size that it has.</summary>
    protected void Repaint()
    {
        Version++;
        Engine.Redraw();
    }
}
