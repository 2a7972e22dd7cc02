using SkiaSharp;
using Stage;

namespace Zuzu;

/// <content>Pictures and recordings that the child makes.</content>
public partial class DataManager
{
    private const int JpegQuality = 75;

    /// <summary>Stores a picture of this device as a JPEG. Nothing is called when the file is no picture.</summary>
    /// <param name="callAction">Hears how it went, as from <see cref="QiniuManager.UploadData"/>.</param>
    public void UpLoadQiNiuPic(string filePath, string fileName, Action<int>? callAction, string folder)
    {
        using var picture = SKBitmap.Decode(filePath);
        if (picture == null)
            Console.Error.WriteLine($"{filePath} is no picture");
        else
            Upload(picture.Encode(SKEncodedImageFormat.Jpeg, JpegQuality).ToArray(), folder + fileName, callAction);
    }

    /// <summary>Stores a recording of this device.</summary>
    /// <inheritdoc cref="UpLoadQiNiuPic" path="/param"/>
    public void UpLoadQiNiuWav(string filePath, string fileName, Action<int>? callAction, string folder) =>
        Upload(File.ReadAllBytes(filePath), folder + fileName, callAction);

    private static void Upload(byte[] bytes, string name, Action<int>? callAction)
    {
        var carrier = Scenes.Make(nameof(QiniuManager));
        carrier.KeepAcrossScenes();
        carrier.Add<QiniuManager>().UploadData(bytes, name, callAction);
    }
}
