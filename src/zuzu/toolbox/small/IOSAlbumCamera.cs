/*
 * Passes a picker's answers on to whoever has set the callbacks, and keeps the last reported
 * permissions. The methods that would open a picker only write to the log, so no callback follows
 * from them. Pictures arrive as base64 text, which Base64StringToTexture can turn into art.
 */
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>
/// UnAuthority is the zero value, so each permission starts with it until its Receive method is
/// called.
/// </summary>
public enum PermissionStatus
{
    UnAuthority,
    Authority,
    Denied,
}

/// <summary>Takes the answers of a picker that hands pictures over as text. A computer has none to ask.</summary>
public sealed class IOSAlbumCamera : Component
{
    private const int BlankSide = 4;

    private static IOSAlbumCamera? instance;

    public Action<string>? CallBack_PickImage_With_Base64;
    public Action<string>? CallBack_ImageSavedToAlbum;

    /// <summary>The first one that was made.</summary>
    public static IOSAlbumCamera? Instance => instance.Live();

    public static PermissionStatus RecordPermission { get; private set; }
    public static PermissionStatus PhotoAlbumPermission { get; private set; }
    public static PermissionStatus AVCapturePermission { get; private set; }

    /// <summary>A tiny blank picture, and a line in the log, when the text holds none.</summary>
    public static Art Base64StringToTexture(string base64)
    {
        // Four characters of base64 give at most three bytes, so a buffer as long as the text is
        // enough; length then tells how much of it was filled.
        var bytes = new byte[base64.Length];
        // Malformed text gives false here instead of an exception, and bytes that are no picture
        // give null; both end in the blank below.
        if (Convert.TryFromBase64String(base64, bytes, out var length) && Art.Decode("picked", bytes[..length]) is { } picture)
            return picture;
        Log.Error("the text holds no picture");
        using var blank = new SKBitmap(BlankSide, BlankSide);
        blank.Erase(SKColors.Transparent);
        // The bitmap goes through PNG because Art is made from encoded bytes.
        return Art.Decode("blank", blank.Encode(SKEncodedImageFormat.Png, 100).ToArray())!;
    }

    public static void iosOpenPhotoLibrary(bool allowsEditing = false) => NobodyToAsk();
    public static void iosOpenPhotoAlbums(bool allowsEditing = false) => NobodyToAsk();
    public static void iosOpenCamera(bool allowsEditing = false) => NobodyToAsk();
    public static void iosSaveImageToPhotosAlbum(string readAddr) => NobodyToAsk();

    /// <summary>
    /// The text is handed on undecoded; without a listener it is dropped.
    /// </summary>
    public void PickImageCallBack_Base64(string base64) => CallBack_PickImage_With_Base64?.Invoke(base64);

    public void SaveImageToPhotosAlbumCallBack(string msg)
    {
        Log.Info(" -- msg: " + msg);
        CallBack_ImageSavedToAlbum?.Invoke(msg);
    }

    public void ReceiveRecordPermission(PermissionStatus status) => RecordPermission = status;
    public void ReceivePhotoAlbumPermission(PermissionStatus status) => PhotoAlbumPermission = status;
    public void ReceiveAVCapturePermission(PermissionStatus status) => AVCapturePermission = status;

    protected override void OnCreated()
    {
        // Asks the property, not the field, so that an instance which Live() no longer returns can
        // be replaced. A later component removes itself and leaves the first in place.
        if (Instance == null)
            instance = this;
        else
            Remove();
    }

    private static void NobodyToAsk() => U.Log("this device has no such picker");
}
