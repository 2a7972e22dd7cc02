using Stage;

namespace Zuzu;

/// <summary>What is seen between two scenes of the park.</summary>
public sealed class LCLoadingScene : SingleFrameworkWithTemplate<LCLoadingScene>
{
    private const int MostDots = 3;

    public Label LoadingText = null!;

    private int f_count;

    public void RepeatText() => LoadingText.Text = "正在加载中，请稍后" + new string('.', f_count++ % MostDots + 1);

    protected override void OnFirstFrame()
    {
        RepeatText();
        Engine.Motions.Repeat(1, 1, RepeatText);
    }

    protected override void OnHidden() => Object.Remove();
}
