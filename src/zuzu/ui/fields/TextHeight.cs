using Stage;

namespace Zuzu;

/// <summary>Makes its label show what a field holds, and grow by rows as that gets longer.</summary>
public sealed class TextHeight : Component
{
    private const float Width = 390, RowHeight = 40;

    /// <summary>The rows that the label is high; it never shrinks.</summary>
    public int Rowindex = 1;

    /// <summary>Characters in a row.</summary>
    public int wordNumber = 13;

    [Child("")] private Label Textshow = null!;

    [Stored(Required = true)]
    public Field? go { get; set; }

    public string Content_Text { get; private set; } = "";

    protected override void OnFrame()
    {
        Textshow.Text = Content_Text = go!.Text;
        Rowindex = Math.Max(Rowindex, Content_Text.Length / Math.Max(1, wordNumber));
        Object.Size = new(Width, Rowindex * RowHeight);
    }
}
