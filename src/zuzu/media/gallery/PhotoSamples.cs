using Stage;

namespace Zuzu;

/// <summary>Lets the gallery take, pick and crop a photo, as a page does for a new avatar.</summary>
public sealed class PhotoSamples : Component
{
    [Child("Frame/Photo")] private Picture photo = null!;
    [Child("Avatar/Round/Photo")] private Picture avatar = null!;

    public void Take() => RequestUserAuthorization.Ask(Object, AuthorizationType.Camera, "用来打开相机拍摄照片修改头像",
        () => PhoneCamManager.Instance.TakePhoto(Show));

    public void Pick() => RequestUserAuthorization.Ask(Object, AuthorizationType.PhotoLibrary, "用来打开相册选择照片修改头像",
        () => PhoneCamManager.Instance.OpenGallery(Show));

    /// <param name="buttons">Which set of buttons the panel has.</param>
    public void Crop(int buttons) => CutTextureTool.Instance.SetTex(photo.Art!, path =>
    {
        if (path != "")
            Engine.Start(PhoneCamManager.Instance.GetImageByPath(path, cropped => avatar.Art = cropped), this);
    }, buttons);

    /// <summary>The question for parents, whether they have agreed before or not.</summary>
    public void Explain(AuthorizationType type) => RequestUserAuthorization.Instance.Open(
        type, static () => ShowTip.Instance.ShowMessageDelayHide("谢谢！"),
        RequestUserAuthorization.TextFor(type, type == AuthorizationType.Microphono ? "用来打开麦克风录制小老师语音" : "用来打开相机拍摄照片上传作业"));

    protected override void OnFirstFrame()
    {
        // as after the app's start; in a lesson the photo would jump under the finger
        Global.isStudying = false;
        GalleryManager.Instance.Init();
    }

    private void Show(Art picked) => photo.Art = picked;
}
