using SkiaSharp;

namespace Stage;

/// <summary>Pictures on their way from and to files of the user. Any thread may call these.</summary>
public static class Photos
{
    /// <summary>Pixels of the longer side that a photo keeps.</summary>
    public const int Longest = 2048;

    private const int Quality = 95;

    /// <summary>A photo as it was held, on white, and no bigger than needed; null when the file is no picture.</summary>
    public static Art? Read(string path)
    {
        using var file = File.Exists(path) ? SKData.Create(path) : null;
        // decoding turns it by its EXIF mark
        using var whole = file == null ? null : SKImage.FromEncodedData(file);
        if (whole == null || (long)whole.Width * whole.Height > Art.MostPixels)
            return null;
        var scale = Math.Min(1, (double)Longest / Math.Max(whole.Width, whole.Height));
        var (width, height) = (Scaled(whole.Width), Scaled(whole.Height));
        using var sheet = SKSurface.Create(new SKImageInfo(width, height));
        sheet.Canvas.Clear(SKColors.White);
        var smooth = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        sheet.Canvas.DrawImage(whole, SKRect.Create(width, height), smooth);
        using var photo = sheet.Snapshot();
        return Art.Decode(path, Jpeg(photo, Quality));

        int Scaled(int side) => Math.Max(1, (int)Math.Round(side * scale));
    }

    /// <summary>A PNG file of red, green and blue alone; it is written quickly rather than small.</summary>
    public static byte[] Png(SKImage image)
    {
        using var pixels = image.PeekPixels();
        using var opaque = pixels.WithAlphaType(SKAlphaType.Opaque);
        using var file = opaque.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 2))!;
        return file.ToArray();
    }

    public static byte[] Jpeg(SKImage image, int quality)
    {
        using var file = image.Encode(SKEncodedImageFormat.Jpeg, quality);
        return file.ToArray();
    }

    /// <summary>How the name of a picture file should end, by what is in it; null when that is no picture.</summary>
    public static string? EndingOf(string path)
    {
        using var codec = SKCodec.Create(path);
        return codec?.EncodedFormat switch
        {
            null => null,
            SKEncodedImageFormat.Jpeg => ".jpg",
            var format => $".{format}".ToLowerInvariant(),
        };
    }
}
