using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>The child's photo; until that is here, or without one, a boy or a girl.</summary>
public sealed class UserIcon : ProfileWidget
{
    /// <summary>Where the photos of children lie on the picture host.</summary>
    public const string Folder = "/usericon/";

    public SceneObject? Obj_Boy, Obj_Girl;

    [Child("")] private Picture Icon = null!;

    /// <summary>The path of the photo that is seen.</summary>
    private string? shown;

    protected override string Notice => "usericon";

    public void InitUserIcon()
    {
        var path = Global.userInfo.UserIcon;
        if (path == shown)
            return;
        (shown, Icon.Art, Icon.Ink) = (null, null, SKColors.White.WithAlpha(0));
        var isPhoto = path.Contains(Folder, StringComparison.Ordinal);
        // a number is one of the park's built-in faces
        if (isPhoto || path.All(char.IsAsciiDigit))
            ShowFace(Global.userInfo.Sex);
        if (isPhoto)
            ABManager.Instance.LoadHttpImage(Http.PicPrefix, path, photo => ShowPhoto(path, photo), Object);
    }

    public bool InitUserIconMsg(BaseMessage message) => Hear(message);

    protected override void Redraw() => InitUserIcon();

    private void ShowPhoto(string path, Art? photo)
    {
        if (photo == null || path != Global.userInfo.UserIcon)
            return;
        (shown, Icon.Art, Icon.Ink) = (path, photo, SKColors.White);
        ShowFace(null);
    }

    private void ShowFace(string? sex)
    {
        Obj_Boy?.Visible = sex == "男";
        Obj_Girl?.Visible = sex == "女";
    }
}
