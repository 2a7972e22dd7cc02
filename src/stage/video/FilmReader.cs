using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Stage;

/// <summary>A film that ffmpeg takes apart: its whole sound, and its pictures one after the other.</summary>
internal sealed class FilmReader(Process decoder, Clip? sound) : IDisposable
{
    public const int Width = 960, Height = 540, Rate = 24;

    private readonly Stream pictures = decoder.StandardOutput.BaseStream;
    private int next;
    private bool isClosed;

    /// <summary>None for a silent film.</summary>
    public Clip? Sound => sound;

    /// <summary>Null when there is no ffmpeg.</summary>
    public static async Task<FilmReader?> Open(string name, byte[] file)
    {
        try
        {
            using var listener = Start(file, $"-vn -f f32le -ac 2 -ar {Mixer.Rate}");
            using var heard = new MemoryStream();
            await listener.StandardOutput.BaseStream.CopyToAsync(heard);
            var samples = MemoryMarshal.Cast<byte, float>(heard.GetBuffer().AsSpan(0, (int)heard.Length));
            var sound = samples.IsEmpty ? null : Clip.FromSamples(name, samples, 2, Mixer.Rate);
            return new(Start(file, $"-an -f rawvideo -pix_fmt rgba -s {Width}x{Height} -r {Rate}"), sound);
        }
        catch (Win32Exception error)
        {
            Log.Warning($"films need ffmpeg: {error.Message}");
            return null;
        }
    }

    /// <summary>The picture of a number, skipping those before it; null behind the last one.</summary>
    public SKImage? Read(int number)
    {
        using var pixels = new SKBitmap(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        lock (pictures)
            for (var bytes = pixels.GetPixelSpan(); next <= number; next++)
                if (isClosed || pictures.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false) < bytes.Length)
                    return null;
        pixels.SetImmutable();
        return SKImage.FromBitmap(pixels);
    }

    public void Dispose()
    {
        decoder.Kill();
        lock (pictures)
            isClosed = true;
        pictures.Dispose();
        decoder.Dispose();
    }

    private static Process Start(byte[] file, string output)
    {
        var process = Process.Start(new ProcessStartInfo("ffmpeg", $"-v quiet -threads 1 -f webm -i pipe: {output} pipe:")
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
        _ = Feed(process.StandardInput.BaseStream, file);
        return process;
    }

    private static async Task Feed(Stream input, byte[] file)
    {
        try
        {
            await using (input)
                await input.WriteAsync(file);
        }
        catch (IOException)
        {
            // it was stopped, or found no film in the file: the pictures end, and whoever reads them sees that
        }
    }
}
