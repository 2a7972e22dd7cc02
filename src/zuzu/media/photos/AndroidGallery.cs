using Stage;

namespace Zuzu;

/// <summary>What a phone's picker is on a computer: the desktop's file dialog, and the app's own camera panel.</summary>
public sealed class AndroidGallery : IGallery
{
    private IPictureDialog? dialog;

    public void Init() => dialog = ZuzuApp.Settings.PictureDialog;

    public void GetPhoto(GetPhotoType photoType, bool isCutPicture)
    {
        var engine = Engine.Current;
        Action<string> then = isCutPicture ? Crop : Answer;
        if (photoType == GetPhotoType.Camera)
            WebCamTool.Instance.Back = then;
        else if (dialog == null)
            SayThereIsNone();
        else
            dialog.Ask(path => engine.Post(() => then(path)), () => engine.Post(SayThereIsNone));
    }

    /// <summary>None once the scene of the page that asked is gone.</summary>
    private static GallerySDKCallBack? Receiver => GalleryManager.Instance.gallerySDKCallBack.Live();

    private static void SayThereIsNone() => ShowTip.Instance.ShowMessageDelayHide("这台电脑打不开相册");

    private static void Answer(string path)
    {
        if (path != "")
            Receiver?.GetImagePath(path);
    }

    private static void Crop(string path)
    {
        if (Receiver is { } receiver)
            Engine.Current.Start(PhoneCamManager.Load(path, photo => CutTextureTool.Instance.SetTex(photo, Answer, 0)), receiver);
    }
}
