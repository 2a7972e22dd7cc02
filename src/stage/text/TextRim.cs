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
            using var font = new SKFont(run.Typeface, run.Style.FontSize);
            for (var i = 0; i < run.Glyphs.Length; i++)
            {
                // a line break comes as the glyph that no letter has
                using var letter = run.Glyphs[i] == 0 ? null : font.GetGlyphPath(run.Glyphs[i]);
                if (letter == null)
                    continue;
                canvas.Save();
                canvas.Translate(corner.X + run.GlyphPositions[i].X, corner.Y + run.GlyphPositions[i].Y);
                canvas.DrawPath(letter, pen);
                canvas.Restore();
            }
        }
    }
}
