/*
 * Stamps a picture's shape in one opaque colour at twelve places around a circle, all into one
 * layer whose paint alone carries the opacity, so that overlapping copies do not add up in a
 * translucent rim.
 */
using SkiaSharp;

namespace Stage;

/// <summary>The coloured rim of a picture: its shape, drawn a little aside in all directions.</summary>
internal sealed class Rim
{
    public const float UsualWidth = 6;
    private const int Directions = 12;

    private readonly SKPaint shape = new() { IsAntialias = true };
    private readonly SKPaint together = new();
    private SKColor filtered;

    public SKColor Ink { get; set; }
    public float Width { get; set; } = UsualWidth;

    public void Draw(SKCanvas canvas, Picture picture, SKRect area, float opacity)
    {
        if (Ink.Alpha == 0 || Width <= 0)
            return;
        Colour(Ink.WithAlpha(255));
        // Expects an opacity from 0 to 1: an ink alpha of 128 at 0.5 gives 64.
        together.Color = SKColors.White.WithAlpha((byte)MathF.Round(Ink.Alpha * opacity));
        canvas.SaveLayer(SKRect.Inflate(area, Width + 1, Width + 1), together);
        for (var i = 0; i < Directions; i++)
        {
            // Steps of 30 degrees: i = 3 gives (0, 1), a copy moved straight down by Width.
            var (y, x) = MathF.SinCos(i * MathF.Tau / Directions);
            canvas.Save();
            canvas.Translate(x * Width, y * Width);
            picture.PaintShape(canvas, area, shape);
            canvas.Restore();
        }
        canvas.Restore();
    }

    private void Colour(SKColor ink)
    {
        // The first call gets past this, as filtered starts with alpha 0 and Draw passes 255.
        if (filtered == ink)
            return;
        filtered = ink;
        shape.Color = ink;
        shape.ColorFilter?.Dispose();
        shape.ColorFilter = SKColorFilter.CreateBlendMode(ink, SKBlendMode.SrcIn);
    }
}
