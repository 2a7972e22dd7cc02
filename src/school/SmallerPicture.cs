using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace School;

/// <summary>Reduces a stored picture for an address that ends like "?imageView2/2/w/1024".</summary>
static partial class SmallerPicture
{
    private const int Quality = 85;

    /// <summary>A few bytes can claim to be a picture of any size; a bigger one than this is not unpacked.</summary>
    private const long MostPixels = 1 << 26;

    /// <summary>
    /// A JPEG of the width that the query names; null when it names none, or the file is no picture wider than that.
    /// </summary>
    public static byte[]? AskedBy(string? query, string file)
    {
        if (Width().Match(query ?? "") is not { Success: true } asked)
            return null;
        var width = int.Parse(asked.Groups[1].Value, CultureInfo.InvariantCulture);
        using var bytes = SKData.Create(file);
        using var whole = bytes == null ? null : SKImage.FromEncodedData(bytes);
        if (whole == null || whole.Width <= width || (long)whole.Width * whole.Height > MostPixels)
            return null;
        var height = Math.Max(1, (int)((long)whole.Height * width / whole.Width));
        using var sheet = SKSurface.Create(new SKImageInfo(width, height));
        sheet.Canvas.Clear(SKColors.White);
        sheet.Canvas.DrawImage(whole, SKRect.Create(width, height),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var smaller = sheet.Snapshot();
        using var jpeg = smaller.Encode(SKEncodedImageFormat.Jpeg, Quality);
        return jpeg.ToArray();
    }

    [GeneratedRegex(@"\A\?imageView2/2/w/([1-9][0-9]{0,3})\z")]
    private static partial Regex Width();
}
