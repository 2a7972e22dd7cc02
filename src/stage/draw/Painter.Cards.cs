using System.Numerics;
using SkiaSharp;

namespace Stage;

/// <content>Objects that are <see cref="OnePicture"/>: each of their pixels is drawn once in a frame, not once for every layer.</content>
public sealed partial class Painter
{
    /// <summary>Places inside a card are compared to this share of a pixel; sums of floats never come out quite the same twice.</summary>
    private const float Grain = 1 / 16f;

    private readonly Dictionary<OnePicture, Card> cards = [];

    /// <summary>One picture is made in a frame, so that a list that begins to move does not stumble.</summary>
    private bool hasKept;

    /// <summary>What is known of an object that is drawn as one picture; it stands in for the items of that object.</summary>
    private sealed class Card : Visual
    {
        /// <summary>What the objects above it decide.</summary>
        public Around Around;

        /// <summary>Another number for every look of its items, wherever they stand together.</summary>
        public int Look;

        /// <summary>The pixel at which its first item stands.</summary>
        public SKPoint Origin;

        /// <summary>From there to the corner of the picture.</summary>
        public SKPoint Corner;

        public SKImage? Picture;
        public bool IsInView;

        public void Forget()
        {
            Picture?.Dispose();
            Picture = null;
        }

        protected internal override void Draw(SKCanvas canvas, Vector2 size, float opacity) => canvas.DrawImage(Picture, 0, 0, SKSamplingOptions.Default);
    }

    private Card CardOf(OnePicture whole, in Around around)
    {
        if (!cards.TryGetValue(whole, out var card))
            cards[whole] = card = new();
        card.Around = around;
        return card;
    }

    /// <summary>Adds the picture of a card in place of its items, if it has one or is worth one now.</summary>
    private bool AddAsOne(Card card, ReadOnlySpan<Item> parts, SKSurface target)
    {
        var bounds = BoundsOf(parts);
        if (SKRect.Intersect(bounds, card.Around.Area) is not { Width: > 0, Height: > 0 } || bounds.Width > frame.Width || bounds.Height > frame.Height)
            return false;
        var origin = new SKPoint(parts[0].Box.TransX, parts[0].Box.TransY);
        var look = LookOf(parts, origin, card.Around.Mask);
        if (look != card.Look)
            card.Forget();
        else if (card.Picture == null && origin != card.Origin && !hasKept)
        {
            card.Picture = Keep(parts, bounds, card.Around.Mask, target);
            card.Corner = new SKPoint(bounds.Left, bounds.Top) - origin;
            hasKept = true;
        }
        (card.Look, card.Origin, card.IsInView) = (look, origin, true);
        if (card.Picture == null)
            return false;
        // on whole pixels, where its letters stay sharp
        var box = SKMatrix.CreateTranslation(MathF.Round(origin.X + card.Corner.X), MathF.Round(origin.Y + card.Corner.Y));
        var (around, extent) = (card.Around, new Vector2(card.Picture.Width, card.Picture.Height));
        items.Add(Located(new(card, look, box, around.Area, extent, 1, around.Mask, around.Cut, false, false, null)));
        return true;
    }

    private static SKRect BoundsOf(ReadOnlySpan<Item> parts)
    {
        var bounds = SKRect.Empty;
        foreach (ref readonly var part in parts)
            if (part.Reach is { Width: > 0, Height: > 0 } reach)
                bounds = bounds.IsEmpty ? reach : SKRect.Union(bounds, reach);
        return SKRectI.Ceiling(bounds, outwards: true);
    }

    private int LookOf(ReadOnlySpan<Item> parts, SKPoint origin, Mask? outer)
    {
        var look = new HashCode();
        foreach (ref readonly var part in parts)
        {
            look.Add((part.Visual, part.Version, Inside(part.Box), part.Extent, part.Opacity, part.Pale));
            for (var mask = part.Mask; mask != null && mask != outer; mask = mask.Outer)
                look.Add((Inside(BoxOf(mask)), mask.Object.Extent, mask.Round));
        }
        return look.ToHashCode();

        Matrix3x2 Inside(SKMatrix box) => new(box.ScaleX, box.SkewY, box.SkewX, box.ScaleY,
            (int)MathF.Round((box.TransX - origin.X) / Grain), (int)MathF.Round((box.TransY - origin.Y) / Grain));
    }

    /// <summary>Draws all of a card, also what the masks around it cut off now.</summary>
    private SKImage Keep(ReadOnlySpan<Item> parts, SKRect bounds, Mask? outer, SKSurface target)
    {
        var info = new SKImageInfo((int)bounds.Width, (int)bounds.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var sheet = Surfaces.Beside(target, info);
        sheet.Canvas.Clear();
        sheet.Canvas.Translate(-bounds.Left, -bounds.Top);
        DrawItems(sheet.Canvas, parts, null, outer);
        return sheet.Snapshot();
    }

    /// <summary>Gives back the pictures of cards that were not in view.</summary>
    private void ForgetCards()
    {
        foreach (var (whole, card) in cards)
        {
            if (!card.IsInView)
                card.Forget();
            card.IsInView = false;
            if (card.Picture == null && !whole.Active)
                cards.Remove(whole);
        }
        hasKept = false;
    }
}
