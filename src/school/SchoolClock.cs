using System.Globalization;
using static School.SchoolCalendar;

namespace School;

/// <summary>The school's time. It can be moved, because contests and opening days depend on dates.</summary>
public sealed class SchoolClock(Func<DateTimeOffset> now)
{
    private long movedTicks;

    /// <summary>A morning without contest, race or festival: tests and measurements begin then, whichever day they run on.</summary>
    public static DateTimeOffset QuietMorning { get; } = new(2027, 3, 2, 10, 0, 0, Beijing);

    public DateTimeOffset Now => now().ToOffset(Beijing).AddTicks(Interlocked.Read(ref movedTicks));

    public long Seconds => Now.ToUnixTimeSeconds();

    public void MoveTo(DateTimeOffset moment) => Interlocked.Exchange(ref movedTicks, (moment - now()).Ticks);

    /// <summary>A moment in Beijing, written "2027-01-16 10:00"; a day alone means its 10:00. Null for any other text.</summary>
    public static DateTimeOffset? Read(string text) =>
        DateTime.TryParseExact(text.Contains(' ') ? text : $"{text} 10:00", "yyyy-MM-dd H:mm", CultureInfo.InvariantCulture,
            DateTimeStyles.None, out var moment) && moment.Year >= 1970 ? new DateTimeOffset(moment, Beijing) : null;
}
