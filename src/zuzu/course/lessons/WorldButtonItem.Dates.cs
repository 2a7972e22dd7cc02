using Stage;

namespace Zuzu;

/// <content>The small label that says when the lesson opens, or when the child did something in it.</content>
public sealed partial class WorldButtonItem
{
    /// <summary>Writes on one of the small labels for dates, and shows it.</summary>
    private void ShowLabel(string label, string text)
    {
        Show(label, true);
        Object.Find<Label>($"{label}/Text")!.Text = text;
    }

    /// <summary>Writes down what the child did in the lesson last; false when it did nothing yet.</summary>
    private bool ShowLastWork()
    {
        var (what, day) = Course.GetWorld_IsExercise(worldId) ? ("已练", Course.GetWorld_IsExerciseTime(worldId))
            : Course.GetWorld_IsSpeak(worldId) ? ("已讲", Course.GetWorld_IsSpeakTime(worldId))
            : Course.GetWorld_IsStudy(worldId) ? ("已学", Course.GetWorld_StudyTime(worldId))
            : ("", default);
        if (what != "")
            ShowLabel("Image_Time", $"{what} {DayText(day)}");
        return what != "";
    }

    /// <summary>A planned course opens its lessons week by week.</summary>
    private void ShowPlannedDay()
    {
        var opens = Course.GetAIOpenTime(worldnum, out var week);
        if (week != 0 && Now < opens)
            ShowLabel("Image_Time2", $"第{week}周 ({opens:M.d})");
        else if (worldnum <= Course.OpenedLessons && !ShowLastWork() && isUpdateOver)
            ShowLabel("Image_Time1", $"已解锁 ({opens:M.d})");
    }

    /// <summary>A class opens its lessons day by day.</summary>
    private void ShowOpeningDay()
    {
        if (ShowLastWork())
            return;
        var opens = lesson.Opens;
        var isToday = ToolKit.CompareTimeIsSameDate(Now, opens);
        if (isToday && isUpdateOver)
            ShowLabel("Image_Time", $"今日{opens:HH:mm}解锁");
        else if (!isToday && Now < opens)
            ShowLabel("Image_Time2", "预告 " + DayText(opens));
    }

    private static string DayText(DateTime day) => $"{day.Month}月{day.Day}日 周{ToolKit.NumberToChineseWeekDay((int)day.DayOfWeek)}";
}
