namespace Zuzu;

public sealed partial class XYZChangeUI
{
    /// <summary>Asks where a new photo is to come from.</summary>
    public void ChangeUserAvatar() => _obj_get_photo.Visible = true;

    private void BindPhotoSources()
    {
    }
}
