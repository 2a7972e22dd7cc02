using System.Globalization;
using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>The festival of the Ox: firecrackers start runs, and a run's envelopes hold energy and Ox energy.</summary>
sealed class Festival(SchoolServer school) : Area(school)
{
    private const int DailyFirecrackers = 2, DailyShares = 1;
    private const int MostRed = 35, MostGold = 15;
    private const double LongestRun = 86400;

    public DateOnly Today => School.Clock.Now.Day();

    public bool IsOpen => FestivalCalendar.IsOpen(Today);

    public override FormattableString[] Tables =>
    [
        // result, red and gold are null until the app has told them
        $"""
        create table ox_runs (id integer primary key autoincrement, user_id text not null references users on delete cascade,
            day integer not null, result integer, seconds integer, red integer, gold integer)
        """,
        $"""
        create table ox_shares (user_id text not null references users on delete cascade, day integer not null,
            primary key (user_id, day)) without rowid
        """,
        $"""
        create table ox_prizes (user_id text not null references users on delete cascade, source text not null,
            oxen integer not null, energy integer not null, primary key (user_id, source)) without rowid
        """,
    ];

    public override void Open(Doors doors)
    {
        doors.Api.Post("/api/activity_2021/bianpao_bill_create/", Who.Child, call => call.Number("bianpao") switch
        {
            1 => Share(call.User),
            -1 => StartRun(call.User),
            _ => throw Refusal.Malformed("一次只能是一个鞭炮"),
        });
        doors.Api.Post("/api/activity_2021/user_result_create/", Who.Child, KeepResult);
        doors.Api.Post("/api/activity_2021/niuqi_bill_create/", Who.Child, call => PayGold(call.User, call.Number("niuqi")));
        doors.Pages.Get("/data/ox", Who.Anyone,
            _ => new JsonObject { ["open"] = IsOpen, ["dates"] = FestivalCalendar.Dates(Today) });
    }

    /// <summary>What the park's record says of the festival.</summary>
    public JsonObject State(string user) => new()
    {
        ["is_open"] = IsOpen,
        ["end_time"] = FestivalCalendar.End(Today).ToUnixTimeSeconds(),
        ["niu"] = Store.Number($"select sum(oxen) from ox_prizes where user_id = {user}"),
        ["niuqi"] = Store.Number($"select sum(energy) from ox_prizes where user_id = {user}"),
        ["bianpao"] = Firecrackers(user),
        ["share_left"] = IsOpen ? DailyShares - Shares(user) : 0,
    };

    /// <summary>Gives Oxen and Ox energy for good. A source counts once.</summary>
    public void Give(string user, string source, long oxen, long energy) =>
        Store.Run($"insert or ignore into ox_prizes values ({user}, {source}, {oxen}, {energy})");

    public bool HasGiven(string user, string source) =>
        Store.Has($"select 1 from ox_prizes where user_id = {user} and source = {source}");

    /// <summary>The red envelopes of the last run are one energy each.</summary>
    public Answer PayRed(string user, long red)
    {
        var run = LastRun(user);
        Keep(run with { Red = Once(run.Red, red, MostRed) });
        School.Area<Energy>().Earn(user, run.Source, (int)red);
        return Answer.Done;
    }

    /// <summary>A number of a run may be told again, but never another one.</summary>
    private static long Once(long? known, long told, int most) =>
        told >= 0 && told <= most && told == (known ?? told) ? told : throw Refusal.Malformed("红包的个数不对");

    private long Shares(string user) =>
        Store.Number($"select count(*) from ox_shares where user_id = {user} and day = {Today.Id()}");

    private long Firecrackers(string user) => !IsOpen ? 0 : DailyFirecrackers + Shares(user)
        - Store.Number($"select count(*) from ox_runs where user_id = {user} and day = {Today.Id()}");

    private Answer Share(string user) => IsOpen && Store.Run($"insert or ignore into ox_shares values ({user}, {Today.Id()})") > 0
        ? Answer.Done : new Answer(301, "今日分享次数已用完");

    private Answer StartRun(string user)
    {
        if (Firecrackers(user) <= 0)
            return new Answer(302, "鞭炮用完了");
        Store.Run($"insert into ox_runs (user_id, day) values ({user}, {Today.Id()})");
        return Answer.Done;
    }

    private Answer KeepResult(Call call)
    {
        if (!double.TryParse(call.Text("time"), CultureInfo.InvariantCulture, out var seconds)
            || seconds is not (>= 0 and < LongestRun))
            throw Refusal.Malformed("用时不对");
        var run = LastRun(call.User);
        Keep(run with { Result = Once(run.Result, call.Number("result"), MostRed + MostGold) });
        Store.Run($"update ox_runs set seconds = ifnull(seconds, {(long)seconds}) where id = {run.Id}");
        School.Area<Park>().Enrol(call.User);
        return School.Area<FestivalRanking>().Reply(call.User);
    }

    private Answer PayGold(string user, long gold)
    {
        var run = LastRun(user);
        Keep(run with { Gold = Once(run.Gold, gold, MostGold) });
        Give(user, run.Source, oxen: 0, gold);
        return Answer.Done;
    }

    private Run LastRun(string user) =>
        Store.List($"select id, result, red, gold from ox_runs where user_id = {user} order by id desc limit 1",
            static row => new Run(row.GetInt64(0), row[1] as long?, row[2] as long?, row[3] as long?))
            is [var run] ? run : throw Refusal.Unknown("这场比赛");

    private void Keep(Run run)
    {
        if ((run.Red ?? 0) + (run.Gold ?? 0) > run.Result)
            throw Refusal.Malformed("红包比答对的题还多");
        Store.Run($"update ox_runs set result = {run.Result}, red = {run.Red}, gold = {run.Gold} where id = {run.Id}");
    }

    private sealed record Run(long Id, long? Result, long? Red, long? Gold)
    {
        public string Source => $"ox run {Id}";
    }
}
