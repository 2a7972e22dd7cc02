namespace School;

/// <summary>The school's time. It can be moved, because contests and opening days depend on dates.</summary>
public sealed class SchoolClock(Func<DateTimeOffset> now)
{
    private static readonly TimeSpan Beijing = TimeSpan.FromHours(8);
    private long movedTicks;

    public DateTimeOffset Now => now().ToOffset(Beijing).AddTicks(Interlocked.Read(ref movedTicks));

    public long Seconds => Now.ToUnixTimeSeconds();

    public void MoveTo(DateTimeOffset moment) => Interlocked.Exchange(ref movedTicks, (moment - now()).Ticks);

    /// <summary>The first second of the day in Beijing that holds the given one.</summary>
    public static long DayStart(long seconds) => seconds - (seconds + (long)Beijing.TotalSeconds) % 86400;

    /// <summary>The first second of the week, which begins on Monday.</summary>
    public static long WeekStart(long seconds)
    {
        var day = DateTimeOffset.FromUnixTimeSeconds(seconds).ToOffset(Beijing).DayOfWeek;
        return DayStart(seconds) - ((int)day + 6) % 7 * 86400L;
    }
}
