using QRCoder;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Turns an address into a code that a phone can read: black on white, every module a whole number of pixels.</summary>
public static class QrCodeTool
{
    /// <summary>The pixels along a code on a card or a poster.</summary>
    public const int PosterSide = 256;

    /// <summary>The light modules that the encoder puts around a code.</summary>
    private const int UsualMargin = 4;
    private const int SmallMargin = 1;

    public static Art CreatQr(string data, int width, int height)
    {
        using var code = Draw(data, QRCodeGenerator.ECCLevel.L, SmallMargin, width, height);
        return ToArt(code);
    }

    public static Art ForPoster(string address) => CreatQr(address, PosterSide, PosterSide);

    /// <summary>The bare pixels, row by row from the top, with the usual wide margin.</summary>
    public static SKColor[] Encode(string textForEncoding, int width, int height)
    {
        using var code = Draw(textForEncoding, QRCodeGenerator.ECCLevel.L, UsualMargin, width, height);
        return code.Pixels;
    }

    /// <summary>A code with an icon over its middle; it says everything often enough to be read all the same.</summary>
    public static Art GenerateQRImage3(string content, int width, int height, Art centerIcon)
    {
        using var code = Draw(content, QRCodeGenerator.ECCLevel.H, SmallMargin, width, height);
        using var sharp = SKBitmap.Decode(centerIcon.ToPng());
        using var icon = sharp.Resize(new SKSizeI((int)centerIcon.Size.X, (int)centerIcon.Size.Y), new(SKFilterMode.Linear));
        var (left, top) = (width / 2 - icon.Width / 2, height / 2 - icon.Height / 2);
        for (var y = Math.Max(0, top); y <= Math.Min(height - 1, height / 2 + icon.Height / 2); y++)
            for (var x = Math.Max(0, left); x <= Math.Min(width - 1, width / 2 + icon.Width / 2); x++)
                code.SetPixel(x, y, icon.GetPixel(Math.Min(x - left, icon.Width - 1), Math.Min(y - top, icon.Height - 1)));
        return ToArt(code);
    }

    private static SKBitmap Draw(string text, QRCodeGenerator.ECCLevel level, int margin, int width, int height)
    {
        using var code = QRCodeGenerator.GenerateQrCode(text, level, forceUtf8: true);
        var modules = code.ModuleMatrix.Count - 2 * UsualMargin;
        var dot = Math.Max(1, Math.Min(width, height) / (modules + 2 * margin));
        var (left, top) = ((width - modules * dot) / 2, (height - modules * dot) / 2);
        var picture = new SKBitmap(width, height);
        picture.Erase(SKColors.White);
        for (var y = 0; y < modules; y++)
            for (var x = 0; x < modules; x++)
                if (code.ModuleMatrix[y + UsualMargin][x + UsualMargin])
                    picture.Erase(SKColors.Black, SKRectI.Create(left + x * dot, top + y * dot, dot, dot));
        return picture;
    }

    private static Art ToArt(SKBitmap code)
    {
        using var file = code.Encode(SKEncodedImageFormat.Png, 100);
        return Art.Decode("code", file.ToArray())!;
    }
}
