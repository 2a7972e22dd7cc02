using System.Globalization;

namespace Zuzu;

/// <summary>How many lessons the child took this week and today.</summary>
public class LearnData
{
    /// <summary>The Monday of the week.</summary>
    public DateTime time;

    /// <summary>The day that was counted last: 1 Monday to 7 Sunday.</summary>
    public int weekday;

    public int WeekCount;
    public int DayCount;

    /// <summary>The date that <see cref="DayCount"/> is about.</summary>
    internal DateTime Day => time.Date.AddDays(weekday - 1);

    /// <summary>The counter of a stored text; null when it holds none.</summary>
    public static LearnData? Read(string text) =>
        JsonData.Parse(text) is { IsObject: true } stored
        && DateTime.TryParse(stored.Text("time"), CultureInfo.InvariantCulture, out var monday)
            ? new()
            {
                time = monday,
                weekday = stored.Int("weekday"),
                WeekCount = stored.Int("WeekCount"),
                DayCount = stored.Int("DayCount"),
            }
            : null;

    public string Write() => JsonData.Write(new Dictionary<string, object>
    {
        ["time"] = time.ToString(CultureInfo.InvariantCulture),
        ["weekday"] = weekday,
        ["WeekCount"] = WeekCount,
        ["DayCount"] = DayCount,
    });

    /// <summary>Begins anew with a new week or day, then counts.</summary>
    internal void Count(int lessons, int type, DateTime monday, int today)
    {
        if (time.Date != monday)
            (time, WeekCount, DayCount) = (monday, 0, 0);
        if (weekday != today)
            DayCount = 0;
        if (lessons <= 0)
            return;
        if (type == 1)
            WeekCount = Math.Max(WeekCount, lessons);
        else if (type == 0)
            (WeekCount, DayCount) = (WeekCount + 1, DayCount + 1);
    }
}
