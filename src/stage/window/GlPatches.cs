using System.Runtime.InteropServices;
using SkiaSharp;
using static SDL.SDL3;

namespace Stage;

/// <summary>
/// Where OpenGL is done by software, handing a whole frame to the window costs more than drawing what moved in it.
/// Under X11 that software can hand over a part.
/// </summary>
internal sealed unsafe class GlPatches
{
    private const uint Renderer = 0x1F01;

    private readonly delegate* unmanaged<nint, nuint, int, int, int, int, void> copy =
        (delegate* unmanaged<nint, nuint, int, int, int, int, void>)SDL_GL_GetProcAddress("glXCopySubBufferMESA");
    private readonly nint screen = Ask("glXGetCurrentDisplay");
    private readonly nuint window = (nuint)Ask("glXGetCurrentDrawable");

    /// <summary>For the current context; null where a graphics card draws, or parts cannot be handed over.</summary>
    public static GlPatches? Find()
    {
        var renderer = Marshal.PtrToStringUTF8(((delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString"))(Renderer)) ?? "";
        return SDL_GetCurrentVideoDriver() == "x11" && renderer.StartsWith("llvmpipe", StringComparison.Ordinal)
            && SDL_EGL_GetCurrentDisplay() == 0 ? new GlPatches() : null;
    }

    /// <summary>Shows a part of what was drawn for a window of this height.</summary>
    public void Show(SKRectI part, int height) => copy(screen, window, part.Left, height - part.Bottom, part.Width, part.Height);

    private static nint Ask(string function) => ((delegate* unmanaged<nint>)SDL_GL_GetProcAddress(function))();
}
