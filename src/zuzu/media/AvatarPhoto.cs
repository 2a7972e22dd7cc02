using Stage;

namespace Zuzu;

/// <summary>What every page does that gives the child a new photo.</summary>
internal static class AvatarPhoto
{
    public const string WhyCamera = "用来打开相机拍摄照片修改头像", WhyGallery = "用来打开相册选择照片修改头像";

    private const int FirstSystemWithOwnCamera = 30;

    /// <summary>Older systems take the photo themselves; on the others the app's camera panel tells its file.</summary>
    public static void Take(Action<Art> photo, Action<string> file)
    {
        if (Global.SDK_INT < FirstSystemWithOwnCamera)
            GalleryManager.Instance.GetPhoto(GetPhotoType.Camera, photo);
        else
            WebCamTool.Instance.Back = file;
        ZuzuApp.Preferences.Set("PhotoLibraryAuthorization", 1);
    }

    /// <summary>Puts a cropped photo on the picture host and tells its path there; or says that it did not work.</summary>
    /// <param name="file">Empty when the user has backed out.</param>
    public static void Upload(string file, Action<string> stored)
    {
        if (file == "")
            return;
        var name = $"{ToolKit.ConvertDateTimeToInt(NetTimeManager.Instance.NetNowTime)}_{Global.userInfo.UID}.jpg";
        ShowTip.Instance.ShowCellLoadingobj();
        DataManager.Instance.UpLoadQiNiuPic(file, name, result =>
        {
            ShowTip.Instance.EndWaiting();
            if (result == QiniuManager.Stored)
                stored(UserIcon.Folder + name);
            else
                ShowTip.Instance.ShowMessageDelayHide("头像上传失败，请再试一次");
        }, UserIcon.Folder.TrimStart('/'));
    }
}
