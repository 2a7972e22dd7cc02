using SkiaSharp;
using Topten.RichTextKit;

namespace Stage;

/// <summary>The coloured rim around letters, with round corners.</summary>
internal static class TextRim
{
    public static void Draw(SKCanvas canvas, TextBlock block, SKPoint corner, SKColor ink, float width)
    {
        using var pen = new SKPaint
        {
            Color = ink,
            IsAntialias = true,
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = width * 2,
            StrokeJoin = SKStrokeJoin.Round,
        };
        foreach (var run in block.FontRuns)
        {
            using var font = new SKFont(run.Typeface, run.Style.FontSize) { Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None, Subpixel = true };
            using var letters = new SKTextBlobBuilder();
            // a line break comes as the glyph that no letter has
            var glyphs = run.Glyphs.ToArray();
            glyphs.AsSpan().Replace((ushort)0, font.GetGlyph(' '));
            letters.AddPositionedRun(glyphs, font, run.GlyphPositions.AsSpan());
            using var blob = letters.Build();
            if (blob != null)
                canvas.DrawText(blob, corner.X, corner.Y, pen);
        }
    }
}
