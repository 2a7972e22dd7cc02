using Stage;

namespace Zuzu;

/// <summary>Makes its label show some texts in turn, one a second.</summary>
public sealed class TextTool : Component
{
    public List<string> allText = [];

    private int index;

    public void UpdateText()
    {
        if (index >= allText.Count)
            index = 0;
        Get<Label>()!.Text = allText[index++];
    }

    protected override void OnFirstFrame()
    {
        if (Get<Label>() != null && allText.Count > 0)
            Engine.Motions.Repeat(0, 1, UpdateText);
    }
}
