namespace Zuzu;

/// <summary>A badge that shows its texts in turn; the first one counts down to the end of an offer.</summary>
public sealed class OldClassBackIcon : TextsInTurn
{
    public override void UpdateText()
    {
        if (HomeCourseDataManger.Instance.light_lessons_return is { } offer)
            allcontent[0] = TextFor(ToolKit.ConvertStringToDateTime(offer.Text("light_lessons_end_datetime")) - NetTimeManager.Instance.NetNowTime)
                ?? allcontent[0];
        base.UpdateText();
    }

    /// <summary>What to say of the time that is left; null while there is plenty.</summary>
    public static string? TextFor(TimeSpan left) => left switch
    {
        { Ticks: <= 0 } => "活动已截止",
        { TotalDays: >= 3 } => null,
        { Days: >= 1 } => $"剩余{left.Days}天{left.Hours}时{left.Minutes}分截止",
        _ => $"剩余{left.Hours}时{left.Minutes}分{left.Seconds}秒截止",
    };
}
