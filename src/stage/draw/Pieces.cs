using SkiaSharp;

namespace Stage;

/// <summary>
/// The upright pieces of a big picture that are drawn. Where nothing behind it can be seen it replaces what was there, which is
/// quicker than mixing the two, and where it is clear there are none.
/// </summary>
internal sealed class Pieces
{
    /// <summary>The greatest pixel that something can be seen through: alpha is its highest byte.</summary>
    private const uint AlmostOpaque = 0xFEFFFFFF;

    /// <summary>Of a square that is looked at as a whole, in pixels.</summary>
    private const int Side = 32;

    private readonly SKSizeI size;
    private readonly SKRect[] mixed, covering;
    private readonly SKRotationScaleMatrix[] placesOfMixed, placesOfCovering;

    public Pieces(SKPixmap map)
    {
        size = map.Info.Size;
        var (mixed, covering) = (new List<SKRect>(), new List<SKRect>());
        for (var top = 0; top < map.Height; top += Side)
            for (var left = 0; left < map.Width; left += Side)
            {
                var square = new SKRectI(left, top, Math.Min(left + Side, map.Width), Math.Min(top + Side, map.Height));
                var (isClear, isOpaque) = Look(map, square);
                if (!isClear)
                    Add(isOpaque ? covering : mixed, square);
            }
        (this.mixed, placesOfMixed) = Join(mixed);
        (this.covering, placesOfCovering) = Join(covering);
    }

    /// <summary>Nothing can be seen through any of some pixels.</summary>
    public static bool AreOpaque(ReadOnlySpan<uint> pixels) => !pixels.ContainsAnyInRange(0u, AlmostOpaque);

    /// <summary>Whether they are those of such a picture; after a change of the window the sharper one comes later.</summary>
    public bool Fit(SKImage pixels) => pixels.Info.Size == size;

    /// <summary>Draws the picture into a place on an upright canvas.</summary>
    public void Draw(SKCanvas canvas, SKImage pixels, SKRect place, SKPaint brush)
    {
        canvas.Save();
        canvas.Translate(place.Left, place.Top);
        canvas.Scale(place.Width / pixels.Width, place.Height / pixels.Height);
        canvas.DrawAtlas(pixels, mixed, placesOfMixed, Sampling.Smooth, brush);
        brush.BlendMode = SKBlendMode.Src;
        canvas.DrawAtlas(pixels, covering, placesOfCovering, Sampling.Smooth, brush);
        brush.BlendMode = SKBlendMode.SrcOver;
        canvas.Restore();
    }

    private static (bool IsClear, bool IsOpaque) Look(SKPixmap map, SKRectI square)
    {
        // at its edge the pixels beside it shine through
        var seen = SKRectI.Intersect(SKRectI.Inflate(square, 1, 1), new(0, 0, map.Width, map.Height));
        var (isClear, isOpaque) = (true, true);
        for (var y = seen.Top; y < seen.Bottom && (isClear || isOpaque); y++)
        {
            var row = map.GetPixelSpan<uint>().Slice(y * map.Width + seen.Left, seen.Width);
            isClear = isClear && !row.ContainsAnyExcept(0u);
            isOpaque = isOpaque && AreOpaque(row);
        }
        return (isClear, isOpaque);
    }

    /// <summary>Adds a piece, as one with the last if that ends where it begins.</summary>
    private static void Add(List<SKRect> pieces, SKRect piece)
    {
        if (pieces is [.., var last] && (last.Top, last.Right) == (piece.Top, piece.Left))
            pieces[^1] = last with { Right = piece.Right };
        else
            pieces.Add(piece);
    }

    /// <summary>Makes one of those that are equally wide and touch.</summary>
    private static (SKRect[] Pieces, SKRotationScaleMatrix[] Places) Join(List<SKRect> pieces)
    {
        for (var i = pieces.Count - 1; i > 0; i--)
        {
            var piece = pieces[i];
            var above = pieces.FindIndex(other => (other.Left, other.Right, other.Bottom) == (piece.Left, piece.Right, piece.Top));
            if (above < 0)
                continue;
            pieces[above] = pieces[above] with { Bottom = piece.Bottom };
            pieces.RemoveAt(i);
        }
        return ([.. pieces], [.. pieces.Select(static piece => SKRotationScaleMatrix.CreateTranslation(piece.Left, piece.Top))]);
    }
}
