using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Workshop;

/// <summary>Cuts the drawing of a puppet into its parts: a picture for each, and a row that says where it belongs.</summary>
public sealed class PuppetCutter(string name, Output output)
{
    public void Cut(XElement puppet)
    {
        var svg = puppet.Element(Drawing.Svg + "svg") ?? throw Xml.Wrong(puppet, "a puppet needs an <svg>");
        var parts = Parts(svg).ToList();
        var rows = parts.Select(part => CutOut(svg, part)).ToList();
        svg.ReplaceWith(rows);
    }

    /// <summary>What can be shown as a part: the groups with an id that stand directly in the drawing.</summary>
    public static IEnumerable<XElement> Parts(XElement svg) =>
        svg.Elements(Drawing.Svg + "g").Where(group => group.Attribute("id") != null);

    XElement CutOut(XElement svg, XElement part)
    {
        // what the part may refer to (gradients, clips) stays with it
        var alone = new XElement(svg.Name, svg.Attributes(), svg.Elements().Except(Parts(svg)), part);
        var drawing = new Drawing(alone);
        var room = new SKRect((float)(-drawing.Width / 2), (float)(-drawing.Height / 2), (float)(drawing.Width * 1.5), (float)(drawing.Height * 1.5));
        using var all = drawing.Paint(room);
        var ink = Ink(all);
        if (ink.IsEmpty && part.HasElements)
            throw Xml.Wrong(part, $"\"{part.Attribute("id")!.Value}\" shows nothing");
        // an empty group is a drawing of nothing, for parts that are seen now and then
        if (ink.IsEmpty)
            ink = new SKRectI(0, 0, 1, 1);
        using var pixels = new SKBitmap(ink.Width, ink.Height);
        all.ExtractSubset(pixels, ink);

        var density = drawing.Density;
        var id = part.Attribute("id")!.Value;
        output.Draw(new($"puppets/{name}/{id}", ink.Width / density, ink.Height / density, drawing.Borders, density), pixels);
        return new XElement("Art", new XAttribute("name", id), new XAttribute("box", string.Create(CultureInfo.InvariantCulture,
            $"{room.Left + ink.Left / density},{room.Top + ink.Top / density},{ink.Width / density},{ink.Height / density}")));
    }

    /// <summary>The pixels that show something, and one clear one around them so that turned edges stay smooth.</summary>
    static SKRectI Ink(SKBitmap bitmap)
    {
        var pixels = bitmap.GetPixelSpan();
        int left = bitmap.Width, top = bitmap.Height, right = -1, bottom = -1;
        for (var y = 0; y < bitmap.Height; y++)
        {
            var row = pixels.Slice(y * bitmap.RowBytes, bitmap.Width * 4);
            for (var x = 0; x < bitmap.Width; x++)
            {
                if (row[x * 4 + 3] == 0)
                    continue;
                left = Math.Min(left, x);
                right = Math.Max(right, x);
                top = Math.Min(top, y);
                bottom = y;
            }
        }
        if (right < 0)
            return SKRectI.Empty;
        return new SKRectI(Math.Max(0, left - 1), Math.Max(0, top - 1), Math.Min(bitmap.Width, right + 2), Math.Min(bitmap.Height, bottom + 2));
    }
}
