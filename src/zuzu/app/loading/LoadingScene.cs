using Stage;

namespace Zuzu;

/// <summary>Covers the screen while a scene loads: the mascot walks on through the hills.</summary>
public sealed class LoadingScene : SingleFrameworkWithTemplate<LoadingScene>
{
    [Stored(Required = true)]
    public Label LoadingText { get; set; } = null!;

    private int f_count;

    protected override void OnFirstFrame() => Engine.Motions.Repeat(0, 1, RepeatText);

    protected override void OnHidden() => Object.Remove();

    private void RepeatText() => LoadingText.Text = "加载中" + new string('.', f_count++ % 3 + 1);
}
