using System.Text.RegularExpressions;
using SkiaSharp;

namespace Workshop;

/// <summary>Lays pictures and film strips of puppets out on one sheet, for people who want to see what was made.</summary>
public sealed class Look(string bundle)
{
    const int SheetWidth = 1920;
    const int CellHeight = 240;
    const int Gap = 20;

    static readonly SKColor Ground = SKColor.Parse("#9CCFE8");

    readonly SKFont font = new(SKTypeface.FromFile(Path.Combine(bundle, "fonts", "noto-sans-sc-500.ttf")), 18);
    readonly List<(string Name, SKImage Image, float Scale)> cells = [];

    /// <summary>Adds pictures (`ui/*`), all clips of a puppet (`zuzu`) or one of them, larger (`zuzu:idle`).</summary>
    public void Add(string name)
    {
        var (puppet, clip) = name.Split(':') is [var before, var after] ? (before, after) : (name, null);
        if (File.Exists(Path.Combine(bundle, "puppets", puppet + ".xml")))
            AddPuppet(puppet, clip);
        else
            AddPictures(name);
    }

    public void Save(string file)
    {
        var places = Arrange(out var height);
        using var sheet = new SKBitmap(SheetWidth, height);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(Ground);
        using var ink = new SKPaint { Color = SKColor.Parse("#5B3A1E"), IsAntialias = true };
        foreach (var (cell, place) in cells.Zip(places))
        {
            canvas.DrawImage(cell.Image, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.DrawText(cell.Name, place.Left, place.Bottom + 20, SKTextAlign.Left, font, ink);
        }
        using var stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
    }

    void AddPictures(string pattern)
    {
        var names = new Regex("^" + Regex.Escape(pattern).Replace("\\*", ".*") + "$");
        var found = File.ReadLines(Path.Combine(bundle, "pictures.tsv")).Select(line => line.Split('\t')).Where(row => names.IsMatch(row[0])).ToList();
        if (found.Count == 0)
            throw new ContentError($"there is no picture or puppet \"{pattern}\"");
        foreach (var row in found)
        {
            var image = SKImage.FromEncodedData(Path.Combine(bundle, "pictures", row[0] + ".png"));
            cells.Add((row[0], image, new[] { 1, (float)CellHeight / image.Height, (SheetWidth - 2f * Gap) / image.Width }.Min()));
        }
    }

    void AddPuppet(string name, string? clip)
    {
        var puppet = new PuppetFilm(bundle, name, Ground);
        foreach (var shown in clip == null ? puppet.Clips : [clip])
            cells.Add(($"{name}:{shown}", puppet.Strip(shown, frames: 8, frameWidth: clip == null ? 110 : 230), 1));
    }

    List<SKRect> Arrange(out int height)
    {
        var places = new List<SKRect>();
        float x = Gap, y = Gap, row = 0;
        foreach (var (name, image, scale) in cells)
        {
            var size = new SKSize(image.Width * scale, image.Height * scale);
            var width = Math.Max(size.Width, font.MeasureText(name));
            if (x + width > SheetWidth - Gap && x > Gap)
                (x, y, row) = (Gap, y + row + 40, 0);
            places.Add(SKRect.Create(new SKPoint(x, y), size));
            x += width + Gap;
            row = Math.Max(row, size.Height);
        }
        height = (int)(y + row + 40);
        return places;
    }
}
