using SkiaSharp;

namespace Workshop;

/// <summary>The name of a course as its card shows it: white letters with a coloured rim.</summary>
static class NamePicture
{
    // two pixels to a unit of the screen
    const int Width = 760, Height = 168;
    const float LargestSize = 120, Rim = 24, Edge = 6;

    static readonly SKColor rim = new(0xFF, 0x8A, 0x2B), edge = new(0xD9, 0x6A, 0x12);

    /// <summary>A PNG file; a long name gets smaller letters.</summary>
    public static byte[] Draw(string name, string fontFile)
    {
        using var face = SKTypeface.FromFile(fontFile);
        using var font = new SKFont(face, LargestSize);
        font.Size *= Math.Min(1, (Width - 2 * Rim) / font.MeasureText(name));
        using var letters = font.GetTextPath(name);
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        surface.Canvas.Translate(Width / 2f - letters.Bounds.MidX, (Height + Edge) / 2 - letters.Bounds.MidY);
        Paint(edge, Rim);
        surface.Canvas.Translate(0, -Edge);
        Paint(rim, Rim);
        Paint(SKColors.White, 1);
        using var picture = surface.Snapshot();
        using var file = picture.Encode();
        return file.ToArray();

        void Paint(SKColor colour, float outline)
        {
            using var paint = new SKPaint { Color = colour, IsAntialias = true, Style = SKPaintStyle.StrokeAndFill };
            (paint.StrokeWidth, paint.StrokeJoin) = (outline, SKStrokeJoin.Round);
            surface.Canvas.DrawPath(letters, paint);
        }
    }
}
