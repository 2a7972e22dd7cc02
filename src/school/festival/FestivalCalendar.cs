namespace School;

/// <summary>The festival of the Ox is open from the 15th through the 28th of every month.</summary>
static class FestivalCalendar
{
    private const int Announced = 10, First = 15, Last = 28;

    public static bool IsOpen(DateOnly day) => day.Day is >= First and <= Last;

    /// <summary>When the festival that people speak of on this day is over: until the next is announced, the last one.</summary>
    public static DateTimeOffset End(DateOnly day) => LastDay(day.Day < Announced ? day.AddMonths(-1) : day).AddDays(1).At(0);

    /// <summary>The days of the festival that is on, or else of the next: "3月15日到28日".</summary>
    public static string Dates(DateOnly day) => $"{(day.Day > Last ? day.AddMonths(1) : day).Month}月{First}日到{Last}日";

    private static DateOnly LastDay(DateOnly inMonth) => new(inMonth.Year, inMonth.Month, Last);
}
