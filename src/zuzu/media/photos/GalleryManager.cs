using Stage;

namespace Zuzu;

/// <summary>Gets a page a photo, from the camera or from the user's files.</summary>
public sealed class GalleryManager
{
    private IGallery? gallerySdk;

    public static GalleryManager Instance { get; } = new();

    /// <summary>Takes the answers, for as long as the scene of the last <see cref="Init"/> lives.</summary>
    public GallerySDKCallBack? gallerySDKCallBack { get; private set; }

    /// <summary>For a page to call when it starts.</summary>
    public void Init()
    {
        gallerySDKCallBack.Live()?.Object.Remove();
        gallerySDKCallBack = Engine.Current.Scenes.Make(nameof(GallerySDKCallBack)).Add<GallerySDKCallBack>();
        gallerySdk = new AndroidGallery();
        gallerySdk.Init();
    }

    /// <param name="callBack">None: the one before. Not called when the user backs out, or picks what is no picture.</param>
    public void GetPhoto(GetPhotoType strType, Action<Art>? callBack, bool isCutPicture = false)
    {
        if (gallerySDKCallBack.Live() == null)
            Init();
        if (callBack != null)
            gallerySDKCallBack!.SetRawImageActon = callBack;
        gallerySdk!.GetPhoto(strType, isCutPicture);
    }

    /// <summary>Asks for the camera ahead of time and, if it is granted, has the system look for cameras.</summary>
    public IEnumerator<Wait> OpenCameraPermisson()
    {
        bool? isGranted = null;
        UniAndroidPermission.Instance.RequestPremission(
            [AndroidPermission.CAMERA], () => isGranted = true, () => isGranted = false);
        yield return Wait.Until(() => isGranted != null);
        if (isGranted == true)
            ZuzuApp.Settings.Cameras?.Find();
    }
}
