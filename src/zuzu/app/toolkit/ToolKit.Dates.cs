using System.Globalization;

namespace Zuzu;

/// <summary>What pages and managers of every room share: dates, stages, texts, draws, scene flow, requests.</summary>
public static partial class ToolKit
{
    /// <summary>Some 1,900 years: dates nearer than that can still be counted with.</summary>
    private const double FurthestSecond = 6e10;

    /// <summary>The app's market lives eight hours ahead of UTC, and so do the dates that it shows.</summary>
    private static readonly TimeSpan MarketOffset = TimeSpan.FromHours(8);

    /// <summary>Unix seconds of a wall-clock time of this device.</summary>
    public static int ConvertDateTimeToInt(DateTime time) =>
        (int)(time - DateTime.UnixEpoch - Stage.Engine.Current.Clock.Now.Offset).TotalSeconds;

    /// <summary>The wall-clock time in the market (UTC+8) of Unix seconds; a text that is no such time counts as 0.</summary>
    public static DateTime ConvertStringToDateTime(string timeStamp) =>
        DateTime.SpecifyKind(DateTime.UnixEpoch, DateTimeKind.Unspecified) + MarketOffset
        + TimeSpan.FromSeconds(double.TryParse(timeStamp, CultureInfo.InvariantCulture, out var seconds)
            && Math.Abs(seconds) < FurthestSecond ? seconds : 0);

    public static bool CompareTimeIsSameDate(DateTime time1, DateTime time2) => time1.Date == time2.Date;

    /// <summary>The week of the year; weeks begin on Monday, and the first one holds 1 January.</summary>
    public static int GetWeekOfYear(DateTime dt) =>
        CultureInfo.InvariantCulture.Calendar.GetWeekOfYear(dt, CalendarWeekRule.FirstDay, DayOfWeek.Monday);
}
