using Stage;

namespace Zuzu;

/// <summary>A picture that shares itself as soon as it is drawn.</summary>
public abstract class SharedPoster<T> : SharePicture<T> where T : SharedPoster<T>
{
    private const float SecondsBetweenShares = 2;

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

    /// <summary>A routine that writes the poster's file and tells its path.</summary>
    public IEnumerator<Wait> OutputRt(Action<string> call) => Render(call);

    protected void DrawAndShare(ShareTarget target) => Engine.Start(OutputRt(path => NewShareTask(path, target)), this);

    protected virtual void OnShare()
    {
    }

    protected override void OnFrame() => timer -= (float)Clock.Step;
}
