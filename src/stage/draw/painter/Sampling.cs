using SkiaSharp;

namespace Stage;

internal static class Sampling
{
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.None);
}
