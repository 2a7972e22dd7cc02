using SkiaSharp;

namespace Stage;

/// <summary>How pictures get into a window.</summary>
internal interface IFrames : IDisposable
{
    SKSurface Begin(int width, int height);

    void End();
}
