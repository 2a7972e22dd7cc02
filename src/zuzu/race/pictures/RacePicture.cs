using Stage;

namespace Zuzu;

/// <summary>Fetches the pictures that the race's replies name.</summary>
public static class RacePicture
{
    /// <summary>A whole number is the face that the child has in the park. An empty path gives null; a failure gives no answer.</summary>
    public static void Load(string path, SceneObject owner, Action<Art?> then)
    {
        if (int.TryParse(path, out _))
            then(LC_HeadIconManager.Instance.GetOwnIcon(path));
        else
            ABManager.Instance.LoadHttpImage(Http.PicPrefix, path, then, owner);
    }
}
