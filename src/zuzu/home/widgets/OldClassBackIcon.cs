using Stage;

namespace Zuzu;

/// <summary>A badge that shows its texts in turn; the first one counts down to the end of an offer.</summary>
public sealed class OldClassBackIcon : Component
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
    public void UpdateText()
    {
        if (HomeCourseDataManger.Instance.light_lessons_return is { } offer)
            allcontent[0] = TextFor(ToolKit.ConvertStringToDateTime(offer.Text("light_lessons_end_datetime")) - NetTimeManager.Instance.NetNowTime)
                ?? allcontent[0];
        index = (index + 1) % allcontent.Count;
        Write(allcontent[index]);
        Object.ScaleTo(0.1f, Turn);
        Engine.Motions.Call(Turn, () => Object.ScaleTo(1, Turn));
    }

    protected override void OnShown()
    {
        turns?.Kill();
        if (allText.Count == 0 || allcontent.Count == 0)
            return;
        Write(allcontent[0]);
        turns = Engine.Motions.Repeat(intervalTime, intervalTime, UpdateText);
    }

    protected override void OnHidden() => turns?.Kill();

    /// <summary>What to say of the time that is left; null while there is plenty.</summary>
    public static string? TextFor(TimeSpan left) => left switch
    {
        { Ticks: <= 0 } => "活动已截止",
        { TotalDays: >= 3 } => null,
        { Days: >= 1 } => $"剩余{left.Days}天{left.Hours}时{left.Minutes}分截止",
        _ => $"剩余{left.Hours}时{left.Minutes}分{left.Seconds}秒截止",
    };

    private void Write(string text) => allText.ForEach(label => label.Text = text);
}
