using System.Runtime.InteropServices;
using SkiaSharp;

namespace Stage;

/// <summary>Keeps the program from holding on to memory that it no longer needs.</summary>
public static class Memory
{
    /// <summary>Bytes of pictures and shapes that the graphics card keeps at hand.</summary>
    internal const long OnGraphicsCard = 48 << 20;

    private const long ForUnpackedPictures = 4 << 20;
    private const long ForGlyphs = 2 << 20;
    private const int OwnMappingFrom = 256 << 10;

    /// <summary>More than a frame takes and frees again, or each frame would ask the system for it.</summary>
    private const int KeptFree = 16 << 20;

    // options of the C library's mallopt
    private const int TrimThreshold = -1, MappingThreshold = -3;

    private static bool isBound;

    /// <summary>Counts up with every <see cref="Collect"/>.</summary>
    internal static int Collections { get; private set; }

    /// <summary>Bounds the caches of the drawing library, and has big blocks go back to the system as soon as they are free.</summary>
    internal static void Bound()
    {
        isBound = true;
        SKGraphics.SetResourceCacheTotalByteLimit(ForUnpackedPictures);
        SKGraphics.SetFontCacheLimit(ForGlyphs);
        if (!HasOwnHeap)
            return;
        _ = mallopt(MappingThreshold, OwnMappingFrom);
        _ = mallopt(TrimThreshold, KeptFree);
    }

    /// <summary>Gives back what the scene before has left. It takes a frame or two, so it is for the moment of a change.</summary>
    internal static void GiveBack()
    {
        GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        ReturnPictures();
    }

    /// <summary>
    /// Gives back all that nobody holds any more, for example after a list of pictures was built anew. An app without a window ends
    /// before anybody misses the memory.
    /// </summary>
    public static void Collect()
    {
        Collections++;
        if (!isBound)
            return;
        GC.Collect();
        ReturnPictures();
    }

    /// <summary>Small pictures leave holes in the middle of the C library's heap, which it never returns by itself.</summary>
    private static void ReturnPictures()
    {
        GC.WaitForPendingFinalizers();
        if (HasOwnHeap)
            _ = malloc_trim(0);
    }

    /// <summary>The C library keeps freed memory for itself unless it is told otherwise.</summary>
    private static bool HasOwnHeap { get; } = OperatingSystem.IsLinux()
        && NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, nameof(malloc_trim), out _);

    [DllImport("libc.so.6")]
    private static extern int mallopt(int option, int value);

    [DllImport("libc.so.6")]
    private static extern int malloc_trim(nuint spare);
}
