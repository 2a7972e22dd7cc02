using System.Buffers.Text;
using SkiaSharp;

namespace School;

/// <summary>Makes an entrant's portrait of a photo. Nothing else of the file is kept, such as where it was taken.</summary>
static class Portrait
{
    private const int Smallest = 128, Largest = 8192, Side = 512, Quality = 88;

    /// <summary>The middle of a photo as a square JPEG; null for what is no picture, or too small.</summary>
    public static byte[]? From(string base64)
    {
        if (!Base64.IsValid(base64))
            return null;
        using var file = SKData.CreateCopy(Convert.FromBase64String(base64));
        using var codec = SKCodec.Create(file);
        if (codec?.Info is not { Width: >= Smallest and <= Largest, Height: >= Smallest and <= Largest })
            return null;
        using var photo = SKBitmap.Decode(codec);
        return photo == null ? null : Middle(photo);
    }

    private static byte[] Middle(SKBitmap photo)
    {
        var kept = Math.Min(photo.Width, photo.Height);
        using var whole = SKImage.FromBitmap(photo);
        using var paper = SKSurface.Create(new SKImageInfo(Side, Side));
        paper.Canvas.Clear(SKColors.White);
        paper.Canvas.DrawImage(whole, SKRect.Create((photo.Width - kept) / 2f, (photo.Height - kept) / 2f, kept, kept),
            SKRect.Create(Side, Side), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var portrait = paper.Snapshot();
        using var jpeg = portrait.Encode(SKEncodedImageFormat.Jpeg, Quality);
        return jpeg.ToArray();
    }
}
