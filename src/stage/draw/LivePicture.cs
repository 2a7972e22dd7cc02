using System.Numerics;
using SkiaSharp;

namespace Stage;

/// <summary>Fills its rectangle with pictures that code hands in, one after the other.</summary>
public class LivePicture : Visual
{
    private readonly SKPaint paint = new();
    private SKImage? image;

    /// <summary>How many pictures it has shown.</summary>
    public int Pictures { get; private set; }

    /// <summary>Takes a picture over, and lets go of the one before; null shows nothing.</summary>
    public void Present(SKImage? next)
    {
        image?.Dispose();
        image = next;
        if (next != null)
            Pictures++;
        Repaint();
    }

    protected internal override void Draw(SKCanvas canvas, Vector2 size, float opacity)
    {
        if (image == null)
            return;
        paint.Color = SKColors.White.WithAlpha((byte)MathF.Round(Ink.Alpha * opacity));
        canvas.DrawImage(image, SKRect.Create(size.X, size.Y), Sampling.Smooth, paint);
    }

    protected internal override void OnRemoved() => Present(null);
}
