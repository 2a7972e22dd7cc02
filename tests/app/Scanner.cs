using SkiaSharp;
using ZXing;

namespace Tests.App;

/// <summary>Reads a QR code as a phone does.</summary>
internal static class Scanner
{
    /// <summary>The dots of some codes look like a fourth corner to the reader, so the picture is tried from every side.</summary>
    public static string? Read(SKBitmap picture)
    {
        var reader = new BarcodeReaderGeneric { Options = { TryHarder = true, PossibleFormats = [BarcodeFormat.QR_CODE] } };
        var side = Math.Max(picture.Width, picture.Height);
        using var turned = new SKBitmap(side, side, SKColorType.Bgra8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(turned);
        for (var turn = 0; turn < 4; turn++)
        {
            canvas.Clear(SKColors.White);
            canvas.DrawBitmap(picture, 0, 0, SKSamplingOptions.Default);
            if (reader.Decode(turned.Bytes, side, side, RGBLuminanceSource.BitmapFormat.BGRA32) is { } code)
                return code.Text;
            canvas.RotateDegrees(90, side / 2f, side / 2f);
        }
        return null;
    }
}
