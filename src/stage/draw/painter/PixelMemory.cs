using System.Runtime.InteropServices;
using SkiaSharp;

namespace Stage;

/// <summary>
/// Room for the pixels of big pictures. The system hands out fresh memory in small pages, each at its first use, which can take
/// longer than unpacking a picture into it; Linux gives huge ones when it is asked.
/// </summary>
internal static class PixelMemory
{
    private const long HugePage = 2 << 20, WorthAsking = 256 << 10;

    // words of mmap and madvise
    private const int ReadAndWrite = 3, OwnAndEmpty = 0x22, InHugePages = 14, AllAtOnce = 23, Refused = -1;

    /// <summary>For a picture that is kept: it takes no more than it needs.</summary>
    public static SKBitmap Lasting(SKImageInfo info) => Take(info, info.BytesSize64);

    /// <summary>For a picture that is gone in a moment: it takes whole huge pages.</summary>
    public static SKBitmap Passing(SKImageInfo info) => Take(info, RoundUp(info.BytesSize64));

    private static SKBitmap Take(SKImageInfo info, long bytes)
    {
        if (!OperatingSystem.IsLinux() || info.BytesSize64 < WorthAsking)
            return new(info);
        var length = (nuint)(bytes + HugePage);
        var block = mmap(0, length, ReadAndWrite, OwnAndEmpty, -1, 0);
        if (block == Refused)
            return new(info);
        var start = (nint)RoundUp(block);
        // a system that follows neither advice gives the pages one by one
        _ = madvise(start, (nuint)bytes, InHugePages);
        _ = madvise(start, (nuint)bytes, AllAtOnce);
        var bitmap = new SKBitmap();
        bitmap.InstallPixels(info, start, info.RowBytes, (_, _) => Free(block, length));
        return bitmap;
    }

    private static void Free(nint block, nuint length) => _ = munmap(block, length);

    private static long RoundUp(long bytes) => (bytes + HugePage - 1) / HugePage * HugePage;

    [DllImport("libc")]
    private static extern nint mmap(nint place, nuint length, int rights, int kind, int file, nint offset);

    [DllImport("libc")]
    private static extern int madvise(nint start, nuint length, int advice);

    [DllImport("libc")]
    private static extern int munmap(nint start, nuint length);
}
