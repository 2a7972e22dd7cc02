using Stage;

namespace Zuzu;

/// <summary>Posters that go straight to all friends. Each is a "park/Poster" in the template; one is shown at a time.</summary>
public abstract class MomentsPoster<T> : SharePicture<T> where T : MomentsPoster<T>
{
    private const float SecondsBetweenShares = 2;
    private const int CodeSize = 256;

    /// <summary>Below 0 the next share is taken.</summary>
    public float timer { get; private set; }

    /// <summary>Hands a picture over, unless the last one has only just gone.</summary>
    public void NewShareTask(string imgPath, ShareTarget plantform)
    {
        if (timer >= 0 || imgPath == "")
            return;
        timer = SecondsBetweenShares;
        OnShare();
        ThirdPartyTool.Instance.ShareImg2Wx(imgPath, plantform, null);
    }

    protected virtual void OnShare()
    {
    }

    /// <summary>Shows the poster of that number alone, with the code of an address.</summary>
    protected SceneObject Choose(int number, string url)
    {
        Object.ShowOnly(number);
        var poster = Object.Children[number];
        poster.Find<Picture>("RawImage_Icon2")!.Art = QrCodeTool.CreatQr(url, CodeSize, CodeSize);
        return poster;
    }

    protected override void OnFrame() => timer -= (float)Clock.Step;
}
