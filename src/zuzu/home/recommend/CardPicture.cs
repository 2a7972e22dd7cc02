using Stage;

namespace Zuzu;

/// <summary>Pictures of the picture host that a card shows in their own size.</summary>
internal static class CardPicture
{
    /// <summary>Without a picture the place stays as it is.</summary>
    public static void Load(Picture place, string path) => ABManager.Instance.LoadHttpImage(Http.PicPrefix, path, picture =>
    {
        if (picture == null)
            return;
        place.Art = picture;
        place.Object.Size = picture.Size;
        place.Object.Visible = true;
    }, place.Object);
}
