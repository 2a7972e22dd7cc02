using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Stage;

/// <summary>Draws with the processor and copies each frame into the window.</summary>
internal sealed unsafe class CpuFrames(SDL_Window* window) : IFrames
{
    private SKSurface? surface;
    private SDL_Surface* pixels;

    public static SKSurface CreateSurface(int width, int height) =>
        SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul), PlainText);

    /// <summary>Letters without coloured edges: they may turn, fade and lie on anything.</summary>
    public static SKSurfaceProperties PlainText { get; } = new(SKPixelGeometry.Unknown);

    public SKSurface Begin(int width, int height)
    {
        if (surface != null && pixels->w == width && pixels->h == height)
            return surface;
        Dispose();
        surface = CreateSurface(width, height);
        using var map = surface.PeekPixels();
        pixels = SDL_CreateSurfaceFrom(width, height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, map.GetPixels(), map.RowBytes);
        return surface;
    }

    public void End(List<SKRectI>? changed)
    {
        SDL_BlitSurface(pixels, null, SDL_GetWindowSurface(window), null);
        SDL_UpdateWindowSurface(window);
    }

    public void Dispose()
    {
        SDL_DestroySurface(pixels);
        pixels = null;
        surface?.Dispose();
        surface = null;
    }
}
