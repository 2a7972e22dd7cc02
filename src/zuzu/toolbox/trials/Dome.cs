/*
 * Three routes end in Show, which replaces the art of one widget: camera and gallery through the
 * gallery manager, a path through a delayed read.
 */
using Stage;

namespace Zuzu;

/// <summary>Tries the photo picker; the page's two buttons call it.</summary>
public sealed class Dome : Component
{
    public SceneObject DebugCanvas = null!;
    public Picture rawImage = null!;

    public void TakePhoto() => GalleryManager.Instance.GetPhoto(GetPhotoType.Camera, Show);

    public void OpenGallery() => GalleryManager.Instance.GetPhoto(GetPhotoType.Gallery, Show);

    /// <summary>Shows a file of this device, a second from now.</summary>
    public void GetImagePath(string path) => Engine.Start(LoadImage(path), this);

    protected override void OnCreated()
    {
        DebugCanvas.Visible = true;
        GalleryManager.Instance.Init();
    }

    private void Show(Art photo) => rawImage.Art = photo;

    private IEnumerator<Wait> LoadImage(string path)
    {
        yield return Wait.Seconds(1);
        // The second function gets the finished file.
        Engine.Background(() => Nimbo_WebRequest.ReadFile(path), file =>
        {
            // Decode runs only if the read left no error. Bytes that give no picture are logged as
            // "no picture", and the old art stays.
            if (file.Error == "" && Art.Decode(path, file.Bytes) is { } photo)
                Show(photo);
            else
                Log.Error($"LoadImage>>{path}: {(file.Error == "" ? "no picture" : file.Error)}");
        }, this);
    }
}
