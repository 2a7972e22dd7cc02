using SkiaSharp;

namespace Stage;

/// <summary>How pictures get into a window.</summary>
internal interface IFrames : IDisposable
{
    SKSurface Begin(int width, int height);

    /// <param name="changed">The parts that differ from the last frame; null when the window needs all.</param>
    void End(List<SKRectI>? changed);
}
