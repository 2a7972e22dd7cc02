using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Stage;

/// <content>All particles of one picture are drawn in one call.</content>
public sealed partial class Particles
{
    private const int DotSize = 32;

    private static readonly SKImage Dot = DrawDot();

    private readonly SKPaint paint = new();
    private SKRect[] sources = [];
    private SKRotationScaleMatrix[] places = [];
    private SKColor[] tints = [];

    protected internal override SKRect Reach(Vector2 size)
    {
        var reach = SKRect.Empty;
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(flying))
        {
            var (middle, across) = (Middle(particle, size), SizeOf(particle.Art).Length() * ScaleOf(particle));
            var area = SKRect.Create(middle.X - across / 2, middle.Y - across / 2, across, across);
            reach = reach.IsEmpty ? area : SKRect.Union(reach, area);
        }
        return reach;
    }

    protected internal override void Draw(SKCanvas canvas, Vector2 size, float opacity)
    {
        if (places.Length < flying.Count)
            (sources, places, tints) =
                (new SKRect[flying.Capacity], new SKRotationScaleMatrix[flying.Capacity], new SKColor[flying.Capacity]);
        for (var art = 0; art < Math.Max(1, Arts.Length); art++)
            if ((Arts.Length == 0 ? Dot : Arts[art].Pixels(Library.Sharpness)) is { } pixels
                && Lay(art, pixels, size, opacity) > 0)
                canvas.DrawAtlas(pixels, sources, places, tints, SKBlendMode.Modulate, Sampling.Smooth, paint);
    }

    /// <summary>Fills the lists for the particles of one picture, and says how many there are; the rest has no size.</summary>
    private int Lay(int art, SKImage pixels, Vector2 size, float opacity)
    {
        var (count, unit) = (0, SizeOf(art).X / pixels.Width);
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(flying))
        {
            var (middle, scale) = (Middle(particle, size), ScaleOf(particle) * unit);
            if (particle.Art != art || scale <= 0)
                continue;
            sources[count] = SKRect.Create(pixels.Width, pixels.Height);
            tints[count] = TintOf(particle, opacity);
            places[count++] = SKRotationScaleMatrix.CreateDegrees(
                scale, -particle.Turn, middle.X, middle.Y, pixels.Width / 2f, pixels.Height / 2f);
        }
        places.AsSpan(count).Clear();
        return count;
    }

    private SKPoint Middle(in Particle particle, Vector2 size) =>
        new(particle.At.X + Object.Pivot.X * size.X, (1 - Object.Pivot.Y) * size.Y - particle.At.Y);

    private Vector2 SizeOf(int art) => art < Arts.Length ? Arts[art].Size : new(DotSize);

    private float ScaleOf(in Particle particle) => particle.Grain * (Grow?.At(particle.Age / particle.Life) ?? 1);

    private SKColor TintOf(in Particle particle, float opacity)
    {
        var share = particle.Age / particle.Life;
        var tint = Parts(Ink) * Parts(particle.Ink) * Parts(Colours?.At(share) ?? SKColors.White);
        return (SKColor)new SKColorF(tint.X, tint.Y, tint.Z, Math.Clamp(tint.W * opacity * (Fade?.At(share) ?? 1), 0, 1));

        static Vector4 Parts(SKColor ink) => new Vector4(ink.Red, ink.Green, ink.Blue, ink.Alpha) / 255;
    }

    private static SKImage DrawDot()
    {
        using var surface = SKSurface.Create(new SKImageInfo(DotSize, DotSize));
        using var white = new SKPaint { Color = SKColors.White, IsAntialias = true };
        surface.Canvas.DrawCircle(DotSize / 2f, DotSize / 2f, DotSize / 2f - 1, white);
        return surface.Snapshot();
    }
}
