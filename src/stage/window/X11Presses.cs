using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Stage;

/// <summary>
/// X11 reports what a button does twice: for the mouse, and for the pointer that it moves. A window manager holds the second report
/// back while it looks at the press, so a short click would be over by then, and come as two; of quick ones the next may have begun.
/// </summary>
internal static unsafe class X11Presses
{
    private const int OfExtension = 35, Press = 4, Release = 5;

    /// <summary>When the latest press and the latest release happened.</summary>
    private static readonly nuint[] latest = new nuint[2];

    public static void TakeOnce()
    {
        if (SDL_GetCurrentVideoDriver() == "x11")
            SDL_SetX11EventHook(&IsNew, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool IsNew(nint data, nint happened)
    {
        ref var envelope = ref *(Envelope*)happened;
        if (envelope is not { Type: OfExtension, Kind: Press or Release, Report: not 0 })
            return true;
        ref var report = ref *(Report*)envelope.Report;
        ref var known = ref latest[envelope.Kind - Press];
        if (report.Pointer != report.Mouse && report.Time <= known)
            return false;
        known = report.Time;
        return true;
    }

    private readonly record struct Envelope(int Type, nuint Serial, int Sent, nint Display, int Extension, int Kind, uint Cookie, nint Report);

    private readonly record struct Report(
        int Type, nuint Serial, int Sent, nint Display, int Extension, int Kind, nuint Time, int Pointer, int Mouse);
}
