using System.Numerics;
using SkiaSharp;

namespace Stage;

/// <content>Objects that are <see cref="OnePicture"/>: each of their pixels is drawn once in a frame, not once for every layer.</content>
public sealed partial class Painter
{
    private readonly Dictionary<OnePicture, Card> cards = [];

    /// <summary>One picture is made in a frame, so that a list that begins to move does not stumble.</summary>
    private bool hasKept;

    /// <summary>What is known of an object that is drawn as one picture; it stands in for the items of that object.</summary>
    /// <remarks>The card's own units, and its place, are those of its first item.</remarks>
    private sealed class Card : Visual
    {
        /// <summary>What the objects above it decide.</summary>
        public Around Around;

        /// <summary>Another number for every look of its items, however they are placed together.</summary>
        public int Look;

        /// <summary>From its own units to the pixels of the last frame.</summary>
        public SKMatrix Place;

        public SKImage? Picture;

        /// <summary>From its own units to the pixels of the picture.</summary>
        public SKMatrix InPicture;

        public bool IsInView;

        /// <summary>The picture is shown pixel for pixel.</summary>
        public bool IsSharp => ShapeOf(Place) == ShapeOf(InPicture);

        public void Forget()
        {
            Picture?.Dispose();
            Picture = null;
        }

        protected internal override void Draw(SKCanvas canvas, Vector2 size, float opacity) =>
            canvas.DrawImage(Picture, 0, 0, IsSharp ? SKSamplingOptions.Default : Sampling.Smooth);
    }

    /// <summary>Size and turn, without the place.</summary>
    private static SKMatrix ShapeOf(SKMatrix box) => box with { TransX = 0, TransY = 0 };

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
        var place = parts[0].Box;
        if (!BoundsOf(parts, SKMatrix.Identity).IntersectsWith(card.Around.Area) || !place.TryInvert(out var toOwn))
            return false;
        var (before, look) = (card.Place, LookOf(parts, toOwn, card.Around.Mask));
        var (isSame, slides) = (look == card.Look, ShapeOf(place) == ShapeOf(before));
        (card.Look, card.Place, card.IsInView) = (look, place, true);
        if (!isSame || slides && !card.IsSharp)
            card.Forget();
        if (isSame && card.Picture == null && place != before && !hasKept)
            Keep(card, parts, slides ? SKMatrix.Identity : toOwn.PostConcat(SKMatrix.CreateScale(view.M11, view.M11)), target);
        if (card.Picture == null)
            return false;
        if (!card.IsSharp)
            engine.Redraw(); // to see when it has stopped growing
        var (around, extent) = (card.Around, new Vector2(card.Picture.Width, card.Picture.Height));
        items.Add(Located(new(card, look, BoxOf(card), around.Area, extent, 1, around.Mask, around.Cut, false, false, null)));
        return true;
    }

    /// <summary>A card that only slides stands on whole pixels, where its letters stay sharp.</summary>
    private static SKMatrix BoxOf(Card card)
    {
        var box = card.InPicture.Invert().PostConcat(card.Place);
        return card.IsSharp ? SKMatrix.CreateTranslation(MathF.Round(box.TransX), MathF.Round(box.TransY)) : box;
    }

    private static SKRect BoundsOf(ReadOnlySpan<Item> parts, SKMatrix onto)
    {
        var bounds = SKRect.Empty;
        foreach (ref readonly var part in parts)
            if (part.Reach is { Width: > 0, Height: > 0 } reach)
                bounds = bounds.IsEmpty ? reach : SKRect.Union(bounds, reach);
        return SKRectI.Ceiling(onto.MapRect(bounds), outwards: true);
    }

    private int LookOf(ReadOnlySpan<Item> parts, SKMatrix toOwn, Mask? outer)
    {
        var look = new HashCode();
        foreach (ref readonly var part in parts)
        {
            look.Add((part.Visual, part.Version, Rough(part.Box.PostConcat(toOwn)), part.Extent, part.Opacity, part.Pale));
            for (var mask = part.Mask; mask != null && mask != outer; mask = mask.Outer)
                look.Add((Rough(BoxOf(mask).PostConcat(toOwn)), mask.Object.Extent, mask.Round));
        }
        return look.ToHashCode();
    }

    /// <summary>Finer than can be seen, but coarser than the errors of floats.</summary>
    private static (int, int, int, int, int, int) Rough(SKMatrix box)
    {
        const int shape = 2048, place = 16;
        return (To(shape, box.ScaleX), To(shape, box.SkewX), To(shape, box.SkewY), To(shape, box.ScaleY), To(place, box.TransX), To(place, box.TransY));

        static int To(int steps, float value) => (int)MathF.Round(value * steps);
    }

    /// <summary>Makes the picture of a whole card, also of what the masks around it cut off now.</summary>
    /// <param name="card">Gets the picture, unless that would be empty or bigger than the screen.</param>
    /// <param name="parts">Its items.</param>
    /// <param name="resize">From the size that it has in this frame to that of the picture.</param>
    /// <param name="target">Where the picture is going to be drawn.</param>
    private void Keep(Card card, ReadOnlySpan<Item> parts, SKMatrix resize, SKSurface target)
    {
        var bounds = BoundsOf(parts, resize);
        if (bounds.Width < 1 || bounds.Height < 1 || bounds.Width > frame.Width || bounds.Height > frame.Height)
            return;
        var onto = resize.PostConcat(SKMatrix.CreateTranslation(-bounds.Left, -bounds.Top));
        using var sheet = Surfaces.Beside(target, new((int)bounds.Width, (int)bounds.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        sheet.Canvas.Clear();
        sheet.Canvas.SetMatrix(onto);
        DrawItems(sheet.Canvas, parts, null, card.Around.Mask);
        (card.Picture, card.InPicture, hasKept) = (sheet.Snapshot(), card.Place.PostConcat(onto), true);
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
