using Stage;

namespace Zuzu;

/// <summary>Takes the picker's answer and reads the photo.</summary>
public sealed class GallerySDKCallBack : Component
{
    /// <summary>Seconds that the picker gets to let go of the file.</summary>
    private const double Grace = 0.03;

    public Action<Art>? SetRawImageActon;

    public void GetImagePath(string path) => Engine.Start(GetImageByPath(path), this);

    public IEnumerator<Wait> GetImageByPath(string path)
    {
        yield return Wait.Seconds(Grace);
        yield return Wait.For(Engine.Start(PhoneCamManager.Load(path, photo => SetRawImageActon?.Invoke(photo)), this));
    }
}
