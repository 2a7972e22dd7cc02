using Stage;

namespace Zuzu;

/// <summary>Device time counted from the beginning of 1970.</summary>
public static class TimeTransform
{
    public enum _TimeType
    {
        Second,
        Minute,
        hour,
        Day,
    }

    private static DateTime Begin => DateTime.UnixEpoch + Engine.Current.Clock.Now.Offset;

    /// <summary>How many whole units have passed until now; 0 for an unknown unit.</summary>
    public static double GetTimeSpanWithTimeNow(_TimeType timeType) =>
        Unit(timeType) is { } unit ? Math.Round((Engine.Current.Clock.Now.DateTime - Begin) / unit) : 0;

    /// <summary>The device time after so many units.</summary>
    public static DateTime GetTimeWithTimeSpan(double timeDif, _TimeType timeType) => Unit(timeType) is { } unit ? Begin + unit * timeDif : default;

    private static TimeSpan? Unit(_TimeType type) => type switch
    {
        _TimeType.Second => TimeSpan.FromSeconds(1),
        _TimeType.Minute => TimeSpan.FromMinutes(1),
        _TimeType.hour => TimeSpan.FromHours(1),
        _TimeType.Day => TimeSpan.FromDays(1),
        _ => null,
    };
}
