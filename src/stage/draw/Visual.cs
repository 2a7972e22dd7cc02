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

    /// <summary>Colours that run over it from corner to corner; none as a rule.</summary>
    public Shading? Shading
    {
        get;
        set
        {
            field = value;
            Repaint();
        }
    }

    /// <summary>What changes its colours as it is drawn; none as a rule.</summary>
    [Stored]
    public PaintEffect? Effect
    {
        get;
        set
        {
            field = value;
            Repaint();
        }
    }

    /// <summary>The effect that has it as its <see cref="ScreenEffect.Only"/>.</summary>
    internal ScreenEffect? Through { get; set; }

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

    internal void DrawShaded(SKCanvas canvas, Vector2 size, float opacity)
    {
        if (Through == null)
            DrawColoured(canvas, size, opacity);
        else
            DrawThrough(Through, canvas, size, opacity);
    }

    private void DrawThrough(ScreenEffect effect, SKCanvas canvas, Vector2 size, float opacity)
    {
        var (area, sharpness) = (Reach(size), Engine.Library.Sharpness);
        using var sheet = SKSurface.Create(new SKImageInfo((int)(area.Width * sharpness) + 1, (int)(area.Height * sharpness) + 1));
        sheet.Canvas.Scale(sharpness);
        sheet.Canvas.Translate(-area.Left, -area.Top);
        DrawColoured(sheet.Canvas, size, opacity);
        using var source = sheet.Snapshot();
        // an effect replaces what lies beneath it, so it gets a layer of its own
        canvas.SaveLayer(area, null);
        canvas.ClipRect(area);
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(1 / sharpness);
        effect.OnRenderImage(source, canvas);
        canvas.Restore();
    }

    private void DrawColoured(SKCanvas canvas, Vector2 size, float opacity)
    {
        if (Shading == null && Effect == null)
        {
            Draw(canvas, size, opacity);
            return;
        }
        canvas.SaveLayer(Reach(size), Effect?.Paint);
        Draw(canvas, size, opacity);
        if (Shading != null)
            Shade(canvas, size, Shading);
        canvas.Restore();
    }

    private protected virtual void Shade(SKCanvas canvas, Vector2 size, Shading shading) => shading.Draw(canvas, [Reach(size)]);

    /// <summary>Has it drawn again.</summary>
    protected virtual void Changed()
    {
        Repaint();
        if (Object is { Size: { X: 0, Y: 0 } })
            Object.PlaceChanged();
    }

    /// <summary>Has it drawn again in the size that it has.</summary>
    protected internal void Repaint()
    {
        Version++;
        Engine.Redraw();
    }
}
