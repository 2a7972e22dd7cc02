using SkiaSharp;

namespace Stage;

internal static class Surfaces
{
    /// <summary>A surface for a picture that is going to be drawn on another one: in the same kind of memory.</summary>
    public static SKSurface Beside(SKSurface target, SKImageInfo info) => target.Context is { } gpu
        ? SKSurface.Create(gpu, false, info, 0, GRSurfaceOrigin.TopLeft, CpuFrames.PlainText, false)
        : SKSurface.Create(info, CpuFrames.PlainText);
}
