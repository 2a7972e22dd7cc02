using SkiaSharp;

namespace Stage;

/// <summary>A colour for every share from 0 to 1; written "0:white 0.3:sun 1:coral", or "sun coral" for even steps.</summary>
public sealed class Gradient
{
    private readonly Keys<SKColor> keys;

    private Gradient(Keys<SKColor> keys) => this.keys = keys;

    public static Gradient Read(string text) => new(Keys.ReadShares(text, Values.Ink));

    public SKColor At(float share)
    {
        var (from, to, way) = keys.At(share);
        return Fades.Mix(from, to, way);
    }
}
