using System.Globalization;

namespace School;

/// <summary>The calendar of one season of the race. Its days count from 1, and its hours are those of Beijing.</summary>
/// <param name="Start">The first second of its first day.</param>
readonly record struct Season(long Start)
{
    public const int Slots = 4;

    private const int Hour = 3600, Day = 24 * Hour, Length = 35 * Day;
    private const int Opens = 8, Closes = 20, HoursOfSlot = 3;

    /// <summary>All others are counted from this one, both ways.</summary>
    private static readonly long Known = SchoolClock.Read("2026-12-25 0:00")!.Value.ToUnixTimeSeconds();

    private static readonly string[] Names = ["报名", "自由训练", "预选赛", "特训营", "模拟赛", "晋级赛", "总决赛", "颁奖礼"];

    /// <summary>Its first day, as in 20261225.</summary>
    public int Id => int.Parse(Date(Start).ToString("yyyyMMdd", CultureInfo.InvariantCulture));

    /// <summary>From sign-up to award; a week of rest follows.</summary>
    public Stretch Whole => new(Start, this[Phase.Award].End);

    public Season Next => new(Start + Length);
    public Stretch Registration => new(Start, this[Phase.Preliminary].End);
    public Stretch CampRegistration => new(this[Phase.Preliminary].End, this[Phase.Camp].End);
    public Stretch Booking => new(At(12, Opens), this[Phase.Camp].End);
    public Stretch FinalsSimulation => new(this[Phase.Simulation].Start, this[Phase.Final].Start);
    public long PreliminaryRanking => this[Phase.Preliminary].End + Hour / 2;

    public Stretch this[Phase phase] => phase switch
    {
        Phase.SignUp => Days(1, 5),
        Phase.Free => new(At(6), At(8, Closes)),
        Phase.Preliminary => RaceDay(9),
        Phase.Camp => Days(10, 19),
        Phase.Simulation => new(At(20), At(22, Closes)),
        Phase.Promotion => RaceDay(23),
        Phase.Final => RaceDay(24),
        _ => Days(25, 28),
    };

    public static Season Of(long moment) => new(moment - ((moment - Known) % Length + Length) % Length);

    public static string NameOf(Phase phase) => Names[(int)phase];

    public static DateTimeOffset Date(long moment) => DateTimeOffset.FromUnixTimeSeconds(moment).ToOffset(TimeSpan.FromHours(8));

    /// <param name="questionType">1, 2 or 3 for the sums with so many points; 0 for all together, which open last.</param>
    public long LevelOpens(int questionType) => At(questionType == 0 ? 17 : 9 + 2 * questionType, Opens);

    /// <summary>One of the slots of the promotion race, from 0.</summary>
    public Stretch Slot(int slot) => new(At(23, Opens + slot * HoursOfSlot), At(23, Opens + (slot + 1) * HoursOfSlot));

    private long At(int day, int hour = 0) => Start + (day - 1) * Day + hour * Hour;

    private Stretch Days(int first, int last) => new(At(first), At(last + 1) - 1);

    private Stretch RaceDay(int day) => new(At(day, Opens), At(day, Closes));
}
