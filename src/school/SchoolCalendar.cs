using System.Globalization;

namespace School;

/// <summary>The days in Beijing, by which plans run and tasks, contests, seasons and festivals recur.</summary>
public static class SchoolCalendar
{
    public const int SecondsADay = 86400, SecondsAWeek = 7 * SecondsADay;

    public static readonly TimeSpan Beijing = TimeSpan.FromHours(8);

    public static DateOnly Day(this DateTimeOffset moment) => DateOnly.FromDateTime(moment.ToOffset(Beijing).DateTime);

    public static DateTimeOffset At(this DateOnly day, int hour, int minute = 0) => new(day, new(hour, minute), Beijing);

    /// <summary>This day if it is such a weekday, else the last one before it that was.</summary>
    public static DateOnly Latest(this DateOnly day, DayOfWeek weekday) => day.AddDays(-((day.DayOfWeek - weekday + 7) % 7));

    /// <summary>Unix seconds as a moment in Beijing.</summary>
    public static DateTimeOffset Moment(long seconds) => DateTimeOffset.FromUnixTimeSeconds(seconds).ToOffset(Beijing);

    /// <summary>The first second of the day that holds the given one.</summary>
    public static long DayStart(long seconds) => Moment(seconds).Day().At(0).ToUnixTimeSeconds();

    /// <summary>The first second of the week, which begins on Monday.</summary>
    public static long WeekStart(long seconds) => Moment(seconds).Day().Latest(DayOfWeek.Monday).At(0).ToUnixTimeSeconds();

    /// <summary>Its month has no further day of this weekday.</summary>
    public static bool IsLastOfItsKind(this DateOnly day) => day.AddDays(7).Month != day.Month;

    /// <summary>What begins on a day is known by it: 20261224.</summary>
    public static int Id(this DateOnly day) => day.Year * 10000 + day.Month * 100 + day.Day;

    public static DateOnly DayOfId(int id) => new(id / 10000, id / 100 % 100, id % 100);

    /// <summary>A moment as the app reads it: "2026-12-24 09:00:00".</summary>
    public static string Text(this DateTimeOffset moment) =>
        moment.ToOffset(Beijing).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
}
