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
        return SKRect.Intersect(base.Reach(size), new(left - size.Y / 3, 0, left + band * 10 / 9, size.Y));
    }

    protected internal override void Draw(SKCanvas canvas, Vector2 size, float opacity)
    {
        if (time >= Seconds || Get<Picture>() is not { } picture)
            return;
        var (left, band) = Band(size);
        var bright = Ink.WithAlpha((byte)MathF.Round(Ink.Alpha * opacity * 0.7f));
        using var shader = SKShader.CreateLinearGradient(new(left, 0), new(left + band, band / 3), [Ink.WithAlpha(0), bright, Ink.WithAlpha(0)], SKShaderTileMode.Clamp);
        var area = Reach(size);
        canvas.SaveLayer(area, null);
        picture.PaintShape(canvas, SKRect.Create(size.X, size.Y), shape);
        light.Shader = shader;
        canvas.DrawRect(area, light);
        light.Shader = null;
        canvas.Restore();
    }

    private (float Left, float Width) Band(Vector2 size)
    {
        var band = size.X * Width;
        return ((float)(time / Seconds) * (size.X + band + size.Y / 2) - band, band);
    }
}
