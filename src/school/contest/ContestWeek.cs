using System.Text.Json.Nodes;

namespace School;

/// <summary>A contest: announced on Wednesday, run from Thursday to Sunday, and ranked until Tuesday begins.</summary>
readonly record struct ContestWeek(DateOnly Thursday)
{
    /// <summary>Before school, first grade, later grades. A stage's schedule has its number as id.</summary>
    public const int Stages = 3;

    private static readonly (int First, int Last, int Energy, int Coin)[] Prizes =
        [(1, 1, 100, 10), (2, 3, 60, 5), (4, 10, 30, 0)];

    public int Id => Thursday.Id();
    public string Name => $"{Thursday.Month}月{Thursday.Day}日口算{(Difficulty == 2 ? "季赛" : "周赛")}";
    public int Difficulty => Thursday.IsLastOfItsKind() ? 2 : 1;

    /// <summary>The points of a race without a mistake; the sky adds to them.</summary>
    public int FullMarks => Difficulty == 2 ? 162 : 110;

    public DateTimeOffset Start => Thursday.At(9);
    public DateTimeOffset End => Thursday.AddDays(3).At(20);
    public DateTimeOffset Ranking => End.AddMinutes(30);

    /// <summary>From here on the school pays what nobody has claimed.</summary>
    public DateTimeOffset Close => Thursday.AddDays(5).At(0);

    public static ContestWeek OfId(long id) => new(SchoolCalendar.DayOfId((int)id));

    /// <summary>Null on Tuesdays.</summary>
    public static ContestWeek? At(DateTimeOffset now)
    {
        var week = new ContestWeek(now.Day().Latest(DayOfWeek.Wednesday).AddDays(1));
        return now < week.Close ? week : null;
    }

    public bool IsOpen(DateTimeOffset now) => now >= Start && now < End;

    /// <summary>A prize needs half the full marks, so that being alone is not enough.</summary>
    public (int Energy, int Coin) PrizeFor(int place, int score) =>
        score * 2 < FullMarks ? default
        : Prizes.Where(prize => place >= prize.First && place <= prize.Last)
            .Select(static prize => (prize.Energy, prize.Coin)).FirstOrDefault();

    public JsonObject ToJson() => new()
    {
        ["id"] = Id,
        ["name"] = Name,
        ["is_release"] = true,
        ["start_datetime"] = Start.Text(),
        ["end_datetime"] = End.Text(),
        ["ranking_show_datetime"] = Ranking.Text(),
        ["first_level_menu_cover_image"] = "/pictures/contest/cover.png",
        ["notify_pop_up_image"] = "/pictures/contest/notice.png",
        ["ranking_pop_up_image"] = "/pictures/contest/podium.png",
        // the easiest stands last, because a child of no known grade takes the last one
        ["parkour_contest_schedule"] = new JsonArray([.. Enumerable.Range(1, Stages).Reverse().Select(Schedule)]),
    };

    private static JsonObject Schedule(int stage) => new()
    {
        ["id"] = stage,
        ["contest_stage"] = stage,
        ["parkour_contest_award"] = new JsonArray([.. Prizes.Select(static prize => new JsonObject
        {
            ["ranking_min"] = prize.First,
            ["ranking_max"] = prize.Last,
            ["energy"] = prize.Energy,
            ["zqx"] = prize.Coin,
        })]),
    };
}
