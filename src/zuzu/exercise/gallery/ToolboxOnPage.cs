using Stage;

namespace Zuzu;

/// <summary>Shows the toolbox with both its tools, which no exercise does. It stands behind the exercise, whose set-up hides them.</summary>
public sealed class ToolboxOnPage : Component
{
    protected override void OnFirstFrame()
    {
        var toolbox = UIMenuControl.Instance.Find("Btn_Kit")!;
        foreach (var button in toolbox.All<Button>())
            button.Object.Visible = true;
    }
}
