using Stage;

namespace Zuzu;

/// <summary>The third of six red fruits is picked. The story before it has said so.</summary>
public sealed class Canvas_Part8_2 : FruitPicking<Canvas_Part8_2>
{
    private const int Fruits = 6;

    [Child("redFruit")] private SceneObject row = null!;
    [Child("redFruit/3")] private SceneObject third = null!;
    [Child("redFruit/r")] private SceneObject place = null!;

    protected override SceneObject Wanted => third;

    protected override void OnShown()
    {
        base.OnShown();
        CanPick = true;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Voice.Clip = audios[0];
        Listen(Hud.CallBack_Voice, () => Voice.PlayFrom(0));
        Offer(row, Fruits, fruit => Pick(fruit, place));
    }

    protected override void OnPicked() => Finished();

    protected override void OnRefused()
    {
        Voice.Stop();
        Hud.PlayWrongAudioTip();
        Wrong("题目二下层石榴选取错误");
    }
}
