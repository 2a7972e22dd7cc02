using SkiaSharp;
using Stage;

namespace Zuzu;

/// <content>A new photo: taken or picked, cropped, and put on the picture host.</content>
public sealed partial class XYZChangeUI
{
    private const int ButtonsWithWords = 1;

    /// <summary>What the panels for the photo lie over.</summary>
    private SceneObject Page => Object.Above<ParentsAreaPage>()?.Object ?? Object;

    /// <summary>Asks where a new photo is to come from.</summary>
    public void ChangeUserAvatar() => _obj_get_photo.Visible = true;

    private void BindPhotoSources()
    {
        if (Scenes.Find(nameof(GallerySDKCallBack)) == null)
            GalleryManager.Instance.Init();
        Bind("btn_1", AuthorizationType.Camera, AvatarPhoto.WhyCamera, TakePhoto);
        Bind("btn_2", AuthorizationType.PhotoLibrary, AvatarPhoto.WhyGallery, PickPhoto);

        void Bind(string button, AuthorizationType needed, string purpose, Action then) => C_EventTrigger.Add_PointEvent(
            _obj_get_photo.Find(button)!, C_TriggerType_Point.PointerDown,
            _ => RequestUserAuthorization.Ask(Page, needed, purpose, then));
    }

    private void TakePhoto()
    {
        _obj_get_photo.Visible = false;
        AvatarPhoto.Take(Crop, file => Load(file, Crop));
    }

    private void PickPhoto()
    {
        _obj_get_photo.Visible = false;
        GalleryManager.Instance.GetPhoto(GetPhotoType.Gallery, Crop);
    }

    /// <summary>A computer's file dialog may answer when the editor has long been closed.</summary>
    private void Crop(Art photo)
    {
        if (!Active)
            return;
        CutTextureTool.simpleShow(Page);
        CutTextureTool.Instance.SetTex(photo, Upload, ButtonsWithWords);
    }

    private void Upload(string file) => AvatarPhoto.Upload(file, path =>
    {
        userIcon = path;
        Load(file, photo => (Icon_Image.Art, Icon_Image.Ink) = (photo, SKColors.White));
    });

    private void Load(string file, Action<Art> then) => Nimbo_WebRequest.Instance.GetTexture("file://" + file, then, Object);
}
