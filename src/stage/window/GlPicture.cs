using SkiaSharp;
using static SDL.SDL3;

namespace Stage;

/// <summary>
/// A picture in the memory of OpenGL, to draw on and to copy into the window, which would forget what it showed. Its
/// colours and lines stand in the order that windows have, so that software copies it as it is.
/// </summary>
internal sealed unsafe class GlPicture : IDisposable
{
    private const uint Texture = 0x0DE1, Rgba = 0x1908, Rgba8 = 0x8058, Bgra = 0x80E1, Bytes = 0x1401;
    private const uint ScissorTest = 0x0C11;
    private const uint ReadFrame = 0x8CA8, DrawFrame = 0x8CA9, FirstColour = 0x8CE0, ColourBit = 0x4000, Nearest = 0x2600, Complete = 0x8CD5;

    private readonly GRContext context;
    private readonly GRBackendTexture wrapped;
    private readonly int height;
    private readonly delegate* unmanaged<uint, uint, void> bindFrame = (delegate* unmanaged<uint, uint, void>)SDL_GL_GetProcAddress("glBindFramebuffer");
    private readonly delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> blit =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)SDL_GL_GetProcAddress("glBlitFramebuffer");
    private readonly delegate* unmanaged<uint, void> disable = (delegate* unmanaged<uint, void>)SDL_GL_GetProcAddress("glDisable");
    private readonly bool isWhole;
    private uint texture, frame;

    public GlPicture(GRContext context, int width, int height)
    {
        (this.context, this.height) = (context, height);
        var bindTexture = (delegate* unmanaged<uint, uint, void>)SDL_GL_GetProcAddress("glBindTexture");
        var fill = (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)SDL_GL_GetProcAddress("glTexImage2D");
        var attach = (delegate* unmanaged<uint, uint, uint, uint, int, void>)SDL_GL_GetProcAddress("glFramebufferTexture2D");
        fixed (uint* made = &texture)
            Maker("glGenTextures")(1, made);
        fixed (uint* made = &frame)
            Maker("glGenFramebuffers")(1, made);
        bindTexture(Texture, texture);
        fill(Texture, 0, (int)Rgba, width, height, 0, Bgra, Bytes, null);
        bindFrame(ReadFrame, frame);
        attach(ReadFrame, FirstColour, Texture, texture, 0);
        isWhole = ((delegate* unmanaged<uint, uint>)SDL_GL_GetProcAddress("glCheckFramebufferStatus"))(ReadFrame) == Complete;
        context.ResetContext();
        wrapped = new GRBackendTexture(width, height, false, new GRGlTextureInfo(Texture, texture, Rgba8));
        Surface = SKSurface.Create(context, wrapped, GRSurfaceOrigin.TopLeft, 0, SKColorType.Rgba8888, null, CpuFrames.PlainText);
    }

    public SKSurface Surface { get; }

    /// <summary>Whether this computer's OpenGL has such pictures; very old ones have not.</summary>
    public static bool Works(GRContext context)
    {
        if (SDL_GL_GetProcAddress("glBlitFramebuffer") == 0)
            return false;
        using var trial = new GlPicture(context, 16, 16);
        return trial is { isWhole: true, Surface: not null };
    }

    /// <summary>Copies a part of what was drawn into the window.</summary>
    public void Show(SKRectI part)
    {
        bindFrame(ReadFrame, frame);
        bindFrame(DrawFrame, 0);
        // the clip of whatever was drawn last would cut the copy too
        disable(ScissorTest);
        blit(part.Left, part.Bottom, part.Right, part.Top, part.Left, height - part.Bottom, part.Right, height - part.Top, ColourBit, Nearest);
        context.ResetContext(GRGlBackendState.RenderTarget | GRGlBackendState.View);
    }

    public void Dispose()
    {
        Surface?.Dispose();
        wrapped.Dispose();
        fixed (uint* made = &texture)
            Maker("glDeleteTextures")(1, made);
        fixed (uint* made = &frame)
            Maker("glDeleteFramebuffers")(1, made);
        context.ResetContext();
    }

    private static delegate* unmanaged<int, uint*, void> Maker(string function) =>
        (delegate* unmanaged<int, uint*, void>)SDL_GL_GetProcAddress(function);
}
