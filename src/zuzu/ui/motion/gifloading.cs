using Stage;

namespace Zuzu;

/// <summary>A flip-book: shows its pictures in turn, each for two frames.</summary>
public sealed class gifloading : Component
{
    public List<Picture> gifimgs = [];

    /// <summary>The picture that is shown.</summary>
    public int imgindex;

    protected override void OnFrame()
    {
        if (Clock.Frame % 2 != 0 || gifimgs.Count == 0)
            return;
        gifimgs[imgindex].Object.Visible = false;
        imgindex = (imgindex + 1) % gifimgs.Count;
        gifimgs[imgindex].Object.Visible = true;
    }
}
