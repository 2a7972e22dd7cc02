namespace Zuzu;

/// <summary>A device's way to take or pick a photo. It answers through <see cref="GallerySDKCallBack.GetImagePath"/>.</summary>
public interface IGallery
{
    void Init();

    /// <param name="isCutPicture">The user crops it first.</param>
    void GetPhoto(GetPhotoType photoType, bool isCutPicture);
}

public enum GetPhotoType
{
    Camera,
    Gallery,
}
