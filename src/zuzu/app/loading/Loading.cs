using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Loads a scene behind changing pictures and a tip, and lets it in when it has counted to a hundred.</summary>
public sealed class Loading : SingleFrameworkWithTemplate<Loading>
{
    private const double PictureSeconds = 0.5;
    private const int Whole = 100;

    [Child("Frame/Behind")] private Picture behind = null!;
    [Child("Frame/Front")] private Picture front = null!;
    [Child("Tip")] private Label tip = null!;
    [Child("Bar/Fill")] private Picture bar = null!;
    [Child("Percent")] private Label percent = null!;

    /// <summary>Shown in turn.</summary>
    public List<Art> pictures = [];

    /// <summary>One of them is shown.</summary>
    public List<string> tips = [];

    /// <summary>What the tip's colour turns into and back from.</summary>
    public SKColor tipInk;

    private SceneLoad? load;
    private int counted;
    private int shown;

    public override void Init()
    {
        if (pictures.Count == 0)
            throw new InvalidOperationException("没有指定图片可以轮播~~~");
        front.Art = pictures[0];
        tip.Text = tips.ElementAtOrDefault(ToolKit.Random(0, tips.Count)) ?? "";
        tip.InkTo(tipInk, 2 * PictureSeconds).Legs(int.MaxValue).OwnedBy(this);
        Engine.Motions.Repeat(PictureSeconds, PictureSeconds, ShowNextPicture).OwnedBy(this);
    }

    public void LoadScene(string sceneName)
    {
        show();
        counted = 0;
        load = Scenes.LoadInBackground(sceneName);
        load.Hold = true;
    }

    protected override void OnFrame()
    {
        if (load is not { Hold: true } || counted >= (load.Progress >= SceneLoad.Prepared ? Whole : (int)(load.Progress * Whole)))
            return;
        counted++;
        percent.Text = $"{counted}%";
        bar.Amount = (float)counted / Whole;
        load.Hold = counted < Whole;
    }

    private void ShowNextPicture()
    {
        shown = (shown + 1) % pictures.Count;
        (behind.Art, front.Art) = (front.Art, pictures[shown]);
        front.Opacity = 0;
        front.FadeTo(1, PictureSeconds / 2);
    }
}
