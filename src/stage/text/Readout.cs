using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Stage;

/// <summary>A number that changes all the time, such as a stopwatch's. Unlike a label it allocates nothing.</summary>
/// <remarks>It stands at the left edge of the object's rectangle.</remarks>
public sealed class Readout : Visual
{
    private const int Weight = 900, LongestNumber = 16;

    private static readonly SKPaint Pen = new() { IsAntialias = true };

    private readonly Dictionary<char, (SKTextBlob Shape, float Width)> letters = [];

    public Readout() => Ink = Values.Ink("brown");

    [Stored]
    public float Value
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Repaint();
        }
    }

    /// <summary>Height of the digits.</summary>
    [Stored]
    public float TextSize
    {
        get;
        set
        {
            field = value;
            letters.Clear();
            Repaint();
        }
    } = 36;

    protected internal override void Draw(SKCanvas canvas, Vector2 size, float opacity)
    {
        const float DigitHeight = 0.74f;
        Span<char> number = stackalloc char[LongestNumber];
        Value.TryFormat(number, out var length, provider: CultureInfo.InvariantCulture);
        Pen.Color = Ink.WithAlpha((byte)MathF.Round(opacity * Ink.Alpha));
        var left = 0f;
        foreach (var character in number[..length])
        {
            var (shape, width) = LetterOf(character);
            canvas.DrawText(shape, left, (size.Y + DigitHeight * TextSize) / 2, Pen);
            left += width;
        }
    }

    private (SKTextBlob Shape, float Width) LetterOf(char character)
    {
        if (letters.TryGetValue(character, out var known))
            return known;
        using var font = new SKFont(Library.Fonts.Text(Weight), TextSize) { Hinting = SKFontHinting.None, Subpixel = true };
        return letters[character] = (SKTextBlob.Create($"{character}", font)!, font.MeasureText($"{character}"));
    }
}
