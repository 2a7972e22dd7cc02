using Stage;

namespace Zuzu;

/// <summary>Posters that go straight to all friends. Each is a "park/Poster" in the template; one is shown at a time.</summary>
public abstract class MomentsPoster<T> : SharedPoster<T> where T : MomentsPoster<T>
{
    /// <summary>Shows the poster of that number alone, with the code of an address.</summary>
    protected SceneObject Choose(int number, string url)
    {
        Object.ShowOnly(number);
        var poster = Object.Children[number];
        poster.Find<Picture>("RawImage_Icon2")!.Art = QrCodeTool.ForPoster(url);
        return poster;
    }
}
