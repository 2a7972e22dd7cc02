using SkiaSharp;

namespace Stage;

/// <summary>The parts of the window that have to be drawn again: a few rectangles that cover all that changed.</summary>
internal sealed class Damage
{
    private const int MostParts = 12;

    /// <summary>Pixels that are rather drawn in vain than in a part of their own.</summary>
    private const int Spare = 8000;

    private readonly List<SKRectI> parts = [];

    public List<SKRectI> Parts => parts;

    public void Clear() => parts.Clear();

    public void Add(SKRect area)
    {
        if (area is { Width: > 0, Height: > 0 })
            Add(SKRectI.Ceiling(area, outwards: true));
    }

    /// <summary>Adds a part, as one with the part that grows least by it, if that is cheaper.</summary>
    private void Add(SKRectI part)
    {
        var (nearest, least) = (-1, long.MaxValue);
        for (var i = 0; i < parts.Count; i++)
            if (Pixels(SKRectI.Union(parts[i], part)) - Pixels(parts[i]) - Pixels(part) is var growth && growth < least)
                (nearest, least) = (i, growth);
        if (nearest < 0 || least > Spare && parts.Count < MostParts)
        {
            parts.Add(part);
            return;
        }
        var joined = SKRectI.Union(parts[nearest], part);
        if (joined == parts[nearest])
            return;
        parts.RemoveAt(nearest);
        Add(joined);
    }

    private static long Pixels(SKRectI part) => (long)part.Width * part.Height;
}
