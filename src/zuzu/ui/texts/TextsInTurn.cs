using Stage;

namespace Zuzu;

/// <summary>Shows its texts in turn, and ducks for a moment at each change.</summary>
public abstract class TextsInTurn : Component
{
    private const double Turn = 0.3;

    /// <summary>Seconds that a text stays.</summary>
    public float intervalTime = 4;

    /// <summary>All of them show the same text.</summary>
    public List<Label> allText = [];

    public List<string> allcontent = [];

    private int index;
    private Motion? turns;

    /// <summary>Goes on to the next text.</summary>
    public virtual void UpdateText()
    {
        index = (index + 1) % allcontent.Count;
        Write(allcontent[index]);
        Object.ScaleTo(0.1f, Turn);
        Engine.Motions.Call(Turn, () => Object.ScaleTo(1, Turn));
    }

    protected override void OnShown()
    {
        if (allText.Count == 0 || allcontent.Count == 0)
            return;
        Write(allcontent[0]);
        turns = Engine.Motions.Repeat(intervalTime, intervalTime, UpdateText);
    }

    protected override void OnHidden() => turns?.Kill();

    private void Write(string text) => allText.ForEach(label => label.Text = text);
}
