using SkiaSharp;

namespace Stage;

/// <summary>Keeps a picture of the rearmost items while they stand still, so that only what moves in front of them is drawn anew.</summary>
internal sealed class Backdrop : IDisposable
{
    private const int CalmFrames = 6;
    private const int WorthItems = 8;

    private SKSurface? surface;
    private SKImage? picture;
    private int frames;
    private int calm = int.MaxValue;

    /// <summary>How many items it shows.</summary>
    public int Items { get; private set; }

    /// <summary>Hears how many items are the same as in the frame before, and says of how many a new picture is worth while; 0 for none.</summary>
    public int Watch(int same)
    {
        if (same < Items)
            Items = 0;
        calm = Math.Min(calm, same);
        if (++frames < CalmFrames)
            return 0;
        var still = calm;
        (frames, calm) = (0, int.MaxValue);
        return still >= Items + WorthItems ? still : 0;
    }

    /// <summary>Opens the picture, for use on another surface; the <see cref="Items"/> that it shows are still on it.</summary>
    public SKCanvas Begin(SKSurface target, int width, int height)
    {
        var fits = picture?.Width == width && picture.Height == height;
        picture?.Dispose();
        if (fits)
            return surface!.Canvas;
        surface?.Dispose();
        surface = Surfaces.Beside(target, new(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        return surface.Canvas;
    }

    public void End(int items)
    {
        picture = surface!.Snapshot();
        Items = items;
    }

    public void Show(SKCanvas canvas) => canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default);

    public void Dispose()
    {
        picture?.Dispose();
        surface?.Dispose();
    }
}
