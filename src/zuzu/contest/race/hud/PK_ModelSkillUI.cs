using Stage;

namespace Zuzu;

/// <summary>The parts of a skill's button.</summary>
public sealed class PK_ModelSkillUI(SceneObject button)
{
    public SceneObject skillObj { get; } = button;
    public Button btn { get; } = button.Get<Button>()!;
    public SceneObject normalImageObj { get; } = button.Find("Normal")!;

    /// <summary>Lies over the skill's picture while it cannot be used.</summary>
    public SceneObject cdImageObj { get; } = button.Find("CDing")!;

    public SceneObject lightObj { get; } = button.Find("Light")!;
    public Label countText { get; } = button.Find<Label>("CountImage/Text")!;

    public void Show(int count, bool isReady) =>
        (countText.Text, cdImageObj.Visible, lightObj.Visible) = ($"{count}", !isReady, isReady);
}
