using SkiaSharp;
using Stage;

namespace Zuzu;

/// <content>Pictures and recordings that the child makes.</content>
public partial class DataManager
{
    private const int JpegQuality = 75;

    /// <summary>Stores a picture of this device as a JPEG.</summary>
    /// <param name="callAction">
    /// Hears how it went, as from <see cref="QiniuManager.UploadData"/>, or that the file is unreadable.
    /// </param>
    public void UpLoadQiNiuPic(string filePath, string fileName, Action<int>? callAction, string folder)
    {
        using var picture = SKBitmap.Decode(filePath);
        Upload(picture?.Encode(SKEncodedImageFormat.Jpeg, JpegQuality).ToArray(), folder + fileName, callAction);
    }

    /// <summary>Stores what the screen shows at the end of this frame.</summary>
    /// <inheritdoc cref="UpLoadQiNiuPic" path="/param"/>
    public void UpLoadQiNiuPic_Capture(string fileName, Action<int>? callAction, string folder) =>
        Engine.Start(UploadScreen(folder + fileName, callAction), this);

    /// <summary>Stores a recording of this device.</summary>
    /// <inheritdoc cref="UpLoadQiNiuPic" path="/param"/>
    public void UpLoadQiNiuWav(string filePath, string fileName, Action<int>? callAction, string folder) =>
        Upload(File.Exists(filePath) ? File.ReadAllBytes(filePath) : null, folder + fileName, callAction);

    private static IEnumerator<Wait> UploadScreen(string name, Action<int>? callAction)
    {
        yield return Wait.FrameEnd;
        using var picture = Engine.Screen.Photograph();
        Upload(picture.Encode(SKEncodedImageFormat.Jpeg, JpegQuality).ToArray(), name, callAction);
    }

    /// <summary>Stores bytes under a key.</summary>
    internal static void Upload(byte[]? bytes, string name, Action<int>? callAction)
    {
        if (bytes == null)
        {
            Log.Error($"the file for {name} cannot be read");
            callAction?.Invoke(QiniuManager.Unreadable);
            return;
        }
        var carrier = Scenes.Make(nameof(QiniuManager));
        carrier.KeepAcrossScenes();
        carrier.Add<QiniuManager>().UploadData(bytes, name, callAction);
    }
}
