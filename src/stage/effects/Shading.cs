using SkiaSharp;

namespace Stage;

/// <summary>Colours at four corners that are multiplied into what a picture or a text draws.</summary>
/// <param name="TopLeft">The colour there; the others follow clockwise.</param>
/// <param name="TopRight">The second.</param>
/// <param name="BottomRight">The third.</param>
/// <param name="BottomLeft">The fourth.</param>
/// <param name="EachLetter">The corners are those of every letter, not of the whole text.</param>
public sealed record Shading(SKColor TopLeft, SKColor TopRight, SKColor BottomRight, SKColor BottomLeft, bool EachLetter = false)
{
    private static readonly SKPaint Multiply = new() { BlendMode = SKBlendMode.Modulate, Color = SKColors.White };

    private readonly SKColor[] colours = [TopLeft, TopRight, BottomRight, BottomLeft];
    private SKVertices? square;

    /// <summary>The canvas holds nothing but the drawing.</summary>
    internal void Draw(SKCanvas canvas, ReadOnlySpan<SKRect> pieces)
    {
        if (pieces.IsEmpty)
            return;
        var whole = pieces[0];
        foreach (var piece in pieces)
        {
            whole.Union(piece);
            if (EachLetter)
                Draw(canvas, piece);
        }
        if (!EachLetter)
            Draw(canvas, whole);
    }

    private void Draw(SKCanvas canvas, SKRect area)
    {
        square ??= SKVertices.CreateCopy(SKVertexMode.TriangleFan, [new(0, 0), new(1, 0), new(1, 1), new(0, 1)], colours);
        canvas.Save();
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(area.Width, area.Height);
        canvas.DrawVertices(square, SKBlendMode.Modulate, Multiply);
        canvas.Restore();
    }
}
