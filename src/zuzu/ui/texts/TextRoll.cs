using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The school's notice, running through the object from right to left without end.</summary>
public sealed class TextRoll : Component
{
    /// <summary>Units a frame.</summary>
    public int speed = 2;

    /// <summary>Where the first copy of the notice stands.</summary>
    public int initial = 56;

    /// <summary>Room between two copies.</summary>
    public int space = 50;

    /// <summary>Is copied for the notice.</summary>
    [Stored(Required = true)]
    public Label? Text_Item { get; set; }

    /// <summary>Holds the copies, and moves.</summary>
    [Stored(Required = true)]
    public SceneObject? slider { get; set; }

    public int AreaWidth { get; private set; }
    public float ItemWidth { get; private set; }
    public string noticeText { get; private set; } = "";
    public bool canUpdate { get; private set; }

    protected override void OnFirstFrame()
    {
        AreaWidth = (int)Object.Extent.X;
        noticeText = ReadNotice(DataManager.Instance.GetWordByKey("ActivityNotice"));
        if (noticeText == "")
            return;
        ItemWidth = Math.Max(1, AddCopy(initial).Extent.X);
        for (var i = 1; i < 2 * MathF.Ceiling(AreaWidth / ItemWidth); i++)
            AddCopy(space * (i + 1) + i * ItemWidth);
        slider!.At -= new Vector2(MathF.Abs(AreaWidth - ItemWidth) / 2, 0);
        canUpdate = true;
    }

    /// <summary>A copy that has left goes to the end of the row.</summary>
    protected override void OnFrame()
    {
        if (!canUpdate)
            return;
        slider!.At = new(slider.At.X - speed, 0);
        var first = slider.Children[0];
        if (Object.FromScreen(first.ScreenAt).X + (1 - first.Pivot.X) * ItemWidth > -Object.Pivot.X * AreaWidth)
            return;
        first.LocalAt = new(slider.Children[^1].LocalAt.X + space + ItemWidth, 0);
        first.SiblingIndex = slider.Children.Count;
    }

    private static string ReadNotice(string word)
    {
        if (word == "")
            return "";
        if (JsonData.Parse(word)?.Get("noticeText") is { } notice)
            return notice.ToString();
        Log.Warning($"ActivityNotice has no noticeText: {word}");
        return "";
    }

    private SceneObject AddCopy(float x)
    {
        var copy = Text_Item!.Object.Copy(slider);
        (copy.Visible, copy.Get<Label>()!.Text, copy.LocalAt) = (true, noticeText, new(x, 0));
        return copy;
    }
}
