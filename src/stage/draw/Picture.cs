using System.Numerics;
using SkiaSharp;

namespace Stage;

/// <summary>A picture in the object's rectangle, or in its own size when the object has none.</summary>
public sealed class Picture : Visual, IRimmed
{
    /// <summary>At this many times its own size a picture looks blurred.</summary>
    private const float BlurredFrom = 1.35f;

    /// <summary>Gives red, green and blue the brightness of all three.</summary>
    private static readonly float[] Greying =
        [0.3f, 0.59f, 0.11f, 0, 0, 0.3f, 0.59f, 0.11f, 0, 0, 0.3f, 0.59f, 0.11f, 0, 0, 0, 0, 0, 1, 0];

    private Rim? rim;
    private (SKPath? Path, SKRect Area, int Version) slice;
    private Art? art;
    private Fit fit;
    private Fill fill;
    private float amount = 1;
    private (SKColor Ink, bool Grey) tinted = (SKColors.White, false);

    /// <summary>What is shown; none leaves a plain area in the ink.</summary>
    [Stored]
    public Art? Art
    {
        get => art;
        set
        {
            if (art == value)
                return;
            art = value;
            art?.Expect(Library);
            Changed();
        }
    }

    [Stored]
    public Fit Fit
    {
        get => fit;
        set
        {
            fit = value;
            Changed();
        }
    }

    [Stored]
    public Fill Fill
    {
        get => fill;
        set
        {
            fill = value;
            Changed();
        }
    }

    /// <summary>The share that is uncovered, 0 to 1; what is not a number counts as 0.</summary>
    [Stored]
    public float Amount
    {
        get => amount;
        set
        {
            value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (amount == value)
                return;
            amount = value;
            Changed();
        }
    }

    /// <summary>Where a round filling begins.</summary>
    [Stored]
    public Side RoundFrom
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = Side.Top;

    /// <summary>Which way a round filling goes.</summary>
    [Stored]
    public bool Clockwise
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = true;

    /// <summary>The colour around the picture's shape.</summary>
    [Stored]
    public SKColor Rim
    {
        get => rim?.Ink ?? SKColors.Transparent;
        set
        {
            if (Rim == value)
                return;
            (rim ??= new()).Ink = value;
            Repaint();
        }
    }

    [Stored]
    public float RimWidth
    {
        get => rim?.Width ?? Stage.Rim.UsualWidth;
        set
        {
            if (RimWidth == value)
                return;
            (rim ??= new()).Width = value;
            Repaint();
        }
    }

    /// <summary>Shown without its colours, as something used up is.</summary>
    [Stored]
    public bool Grey
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    public override Vector2? OwnSize => art?.Size;

    /// <summary>Made at its first use: the pictures of templates are never drawn.</summary>
    private SKPaint Brush => field ??= new();

    /// <summary>Its whole rectangle is painted over.</summary>
    internal bool HidesWhatIsBehind =>
        (art == null || art.IsOpaque && fit != Fit.Inside) && Ink.Alpha == 255 && rim == null && (fill == Fill.Whole || amount == 1);

    protected internal override void OnRemoved()
    {
        if (art is { IsBig: true })
            Engine.Leftovers.Add(art);
    }

    protected internal override SKRect Reach(Vector2 size) => rim == null ? base.Reach(size) : SKRect.Inflate(base.Reach(size), RimWidth + 1, RimWidth + 1);

    protected internal override void Draw(SKCanvas canvas, Vector2 size, float opacity)
    {
        var alpha = Ink.Alpha * opacity;
        if (alpha < 0.5f || size.X <= 0 || size.Y <= 0)
            return;
        var area = new SKRect(0, 0, size.X, size.Y);
        var cut = fill != Fill.Whole && amount < 1 || fit == Fit.Cover && art != null;
        if (cut)
        {
            canvas.Save();
            canvas.ClipRect(area);
            Uncover(canvas, area);
        }
        rim?.Draw(canvas, this, area, alpha / 255);
        Paint(canvas, area, (byte)MathF.Round(alpha));
        if (cut)
            canvas.Restore();
    }

    private void Paint(SKCanvas canvas, SKRect area, byte alpha)
    {
        if (art == null)
        {
            Tint(SKColors.White);
            Brush.IsAntialias = true;
            Brush.Color = Ink.WithAlpha(alpha);
            canvas.DrawRect(area, Brush);
            return;
        }
        if (art.Pixels(Library.Sharpness, canvas) is not { } pixels)
            return;
        Tint(Ink.WithAlpha(255));
        Brush.Color = SKColors.White.WithAlpha(alpha);
        Brush.IsAntialias = !art.HasClearEdge;
        if (alpha == 255 && art.Pieces is { } pieces && pieces.Fit(pixels) && canvas.TotalMatrix is { SkewX: 0, SkewY: 0 })
            pieces.Draw(canvas, pixels, Place(area), Brush);
        else
            Paint(canvas, IsEnlarged(canvas, area) ? art.SharperPixels(Library.Sharpness) ?? pixels : pixels, area, Brush);
    }

    private bool IsEnlarged(SKCanvas canvas, SKRect area)
    {
        if (!art!.CanBeSharper || art.Slices != default)
            return false;
        var (place, matrix) = (Place(area), canvas.TotalMatrix);
        var zoom = Math.Min(place.Width / art.Size.X, place.Height / art.Size.Y) * float.Hypot(matrix.ScaleX, matrix.SkewY);
        return zoom > BlurredFrom * Library.Sharpness;
    }

    /// <summary>Draws the picture's shape in one colour.</summary>
    internal void PaintShape(SKCanvas canvas, SKRect area, SKPaint shape)
    {
        if (art == null)
            canvas.DrawRect(area, shape);
        else if (art.Pixels(Library.Sharpness, canvas) is { } pixels)
            Paint(canvas, pixels, area, shape);
    }

    private void Paint(SKCanvas canvas, SKImage pixels, SKRect area, SKPaint paint)
    {
        if (art!.Slices != default && fit == Fit.Stretch)
            DrawSliced(canvas, pixels, area, paint);
        else
            canvas.DrawImage(pixels, Place(area), Sampling.Smooth, paint);
    }

    private void Tint(SKColor colour)
    {
        if (tinted == (colour, Grey))
            return;
        tinted = (colour, Grey);
        Brush.ColorFilter?.Dispose();
        Brush.ColorFilter = Grey ? SKColorFilter.CreateColorMatrix(Greying)
            : colour == SKColors.White ? null : SKColorFilter.CreateBlendMode(colour, SKBlendMode.Modulate);
    }

    /// <summary>The middle stretches; corners and edges keep their thickness.</summary>
    private void DrawSliced(SKCanvas canvas, SKImage pixels, SKRect area, SKPaint paint)
    {
        var density = pixels.Width / art!.Size.X;
        var (left, right) = Middle(art.Slices.Left * density, art.Slices.Right * density, pixels.Width);
        var (top, bottom) = Middle(art.Slices.Top * density, art.Slices.Bottom * density, pixels.Height);
        var middle = new SKRectI(left, top, right, bottom);
        canvas.Save();
        canvas.Scale(1 / density);
        canvas.DrawImageNinePatch(pixels, middle, new(0, 0, area.Width * density, area.Height * density), SKFilterMode.Linear, paint);
        canvas.Restore();
    }

    /// <summary>What stretches between two borders: at least a pixel.</summary>
    private static (int Low, int High) Middle(float first, float last, int length)
    {
        var low = Math.Min((int)MathF.Round(first), length - 1);
        return (low, Math.Max(low + 1, length - (int)MathF.Round(last)));
    }

    private SKRect Place(SKRect area)
    {
        if (fit == Fit.Stretch)
            return area;
        var (x, y) = (area.Width / art!.Size.X, area.Height / art.Size.Y);
        var scale = fit == Fit.Cover ? Math.Max(x, y) : Math.Min(x, y);
        var (width, height) = (art.Size.X * scale, art.Size.Y * scale);
        return SKRect.Create((area.Width - width) / 2, (area.Height - height) / 2, width, height);
    }

    /// <summary>What a round filling uncovers; kept for as long as the picture stays as it is.</summary>
    private SKPath Slice(SKRect area)
    {
        if (slice.Path != null && (slice.Area, slice.Version) == (area, Version))
            return slice.Path;
        using var outline = new SKPathBuilder();
        outline.MoveTo(area.MidX, area.MidY);
        outline.ArcTo(SKRect.Inflate(area, area.Width, area.Height), 90 - 90 * (int)RoundFrom, (Clockwise ? 360 : -360) * amount, false);
        outline.Close();
        slice.Path?.Dispose();
        slice = (outline.Detach(), area, Version);
        return slice.Path;
    }

    private void Uncover(SKCanvas canvas, SKRect area)
    {
        if (amount >= 1)
            return;
        if (fill == Fill.Round)
        {
            canvas.ClipPath(Slice(area), antialias: true);
            return;
        }
        canvas.ClipRect(fill switch
        {
            Fill.Left => area with { Right = area.Width * amount },
            Fill.Right => area with { Left = area.Width * (1 - amount) },
            Fill.Top => area with { Bottom = area.Height * amount },
            Fill.Bottom => area with { Top = area.Height * (1 - amount) },
            _ => area,
        });
    }
}
