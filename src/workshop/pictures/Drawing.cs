using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Workshop;

/// <summary>An SVG drawing and what its root element says about it.</summary>
public sealed class Drawing
{
    public static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    readonly XElement svg;

    public double Width { get; }
    public double Height { get; }
    public double Density { get; }
    public double[] Borders { get; }

    public Drawing(XElement svg)
    {
        this.svg = svg;
        Width = Number("width");
        Height = Number("height");
        Density = svg.Attribute("data-density") is null ? 2 : Number("data-density");
        Borders = svg.Attribute("data-slice") is null ? [0, 0, 0, 0] : Numbers("data-slice", 4);
    }

    /// <summary>Draws the given part of the drawing, or what lies within its size.</summary>
    public SKBitmap Paint(SKRect? area = null)
    {
        var seen = area ?? new SKRect(0, 0, (float)Width, (float)Height);
        var pixels = new SKBitmap((int)Math.Ceiling(seen.Width * Density), (int)Math.Ceiling(seen.Height * Density));
        using var canvas = new SKCanvas(pixels);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale((float)Density);
        canvas.Translate(-seen.Left, -seen.Top);
        using var skia = new SKSvg();
        skia.FromSvg(svg.ToString(SaveOptions.DisableFormatting));
        canvas.DrawPicture(skia.Picture ?? throw new ContentError("this drawing cannot be read"));
        return pixels;
    }

    double Number(string name) => Numbers(name, 1)[0];

    double[] Numbers(string name, int count)
    {
        var words = svg.Attribute(name)?.Value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries) ?? [];
        var numbers = words.Select(word => double.TryParse(word, CultureInfo.InvariantCulture, out var n) ? n : double.NaN).ToArray();
        if (numbers.Length != count || numbers.Any(double.IsNaN))
            throw new ContentError($"the <svg> needs {name} with {(count == 1 ? "a number" : $"{count} numbers")}");
        return numbers;
    }
}
