using System.Numerics;
using SkiaSharp;

namespace Stage;

/// <summary>A band of light that runs over the object's picture again and again, from left to right.</summary>
public sealed class Shine : Visual
{
    private readonly SKPaint shape = new() { ColorFilter = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn) };
    private readonly SKPaint light = new() { BlendMode = SKBlendMode.SrcIn };
    private double time;

    public Shine() => TakesHits = false;

    /// <summary>Seconds that the light takes across.</summary>
    [Stored]
    public double Seconds { get; set; } = 0.8;

    /// <summary>Seconds until it comes again.</summary>
    [Stored]
    public double Pause { get; set; } = 1.4;

    /// <summary>Width of the band as a share of the picture's.</summary>
    [Stored]
    public float Width { get; set; } = 0.35f;

    /// <summary>Degrees between the band and the lower edge: 90 is upright.</summary>
    [Stored]
    public float Angle { get; set; } = 72;

    /// <summary>Brightness as a multiple of the usual one.</summary>
    [Stored]
    public float Power { get; set; } = 1;

    /// <summary>Moves its whole way to the right, in widths of the picture.</summary>
    [Stored]
    public float Offset { get; set; }

    /// <summary>How far the band goes to the left for each unit that it goes down.</summary>
    private float Slant => 1 / MathF.Tan(float.DegreesToRadians(Math.Clamp(Angle, 5, 175)));

    protected internal override void OnShown() => time = 0;

    protected internal override void OnAnimate()
    {
        var shone = time < Seconds;
        time = (time + Clock.Step) % (Seconds + Pause);
        if (shone || time < Seconds)
            Repaint();
    }

    /// <summary>The part of the picture that the slanting band lies on now.</summary>
    protected internal override SKRect Reach(Vector2 size)
    {
        if (time >= Seconds)
            return SKRect.Empty;
        var (left, band) = Band(size);
        var lean = size.Y * Slant;
        return SKRect.Intersect(base.Reach(size), new(left - Math.Max(0, lean), 0, left + band - Math.Min(0, lean), size.Y));
    }

    protected internal override void Draw(SKCanvas canvas, Vector2 size, float opacity)
    {
        if (time >= Seconds || Get<Picture>() is not { } picture)
            return;
        var (left, band) = Band(size);
        var bright = Ink.WithAlpha((byte)MathF.Round(Math.Clamp(Ink.Alpha * opacity * 0.7f * Power, 0, 255)));
        var across = band / (1 + Slant * Slant);
        using var shader = SKShader.CreateLinearGradient(
            new(left, 0), new(left + across, across * Slant), [Ink.WithAlpha(0), bright, Ink.WithAlpha(0)], SKShaderTileMode.Clamp);
        var area = Reach(size);
        canvas.SaveLayer(area, null);
        picture.PaintShape(canvas, SKRect.Create(size.X, size.Y), shape);
        light.Shader = shader;
        // over the whole layer, which is rounded up to pixels: a column left out would stay white
        canvas.DrawPaint(light);
        light.Shader = null;
        canvas.Restore();
    }

    private (float Left, float Width) Band(Vector2 size)
    {
        var (band, lean) = (size.X * Width, size.Y * Slant);
        return (float.Lerp(Math.Min(0, lean) - band, size.X + Math.Max(0, lean), (float)(time / Seconds)) + Offset * size.X, band);
    }
}
