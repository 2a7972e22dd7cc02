using Stage;

namespace Zuzu;

/// <summary>A button of a lesson's scene that does one thing.</summary>
public abstract class OnButtonClick : Component
{
    public abstract void OnClick();

    protected override void OnFirstFrame() => Get<Button>()!.Clicked.Add(OnClick);

    /// <summary>The scene is there: the title of the lesson flies away.</summary>
    protected override void OnShown() => WorldNameBroadcastUI.Inst?.RemoveTheCover();
}
