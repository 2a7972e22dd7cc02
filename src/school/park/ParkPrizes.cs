namespace School.Areas;

/// <summary>The energy that the park pays, and the characters that are bought with it. Characters count from 1.</summary>
sealed class ParkPrizes(SchoolServer school) : Area(school)
{
    private const int ForWin = 5, ForBestTime = 10;
    private const int SecondsBetweenWins = 30;

    /// <summary>Everybody has the first character; the second comes with signing up.</summary>
    private const int First = 1, Welcome = 2;

    private static readonly int[] Prices = [0, 0, 1500, 3000, 5000];

    private Energy Energy => School.Area<Energy>();

    public override FormattableString[] Tables =>
    [
        $"""
        create table park_wins (user_id text primary key references users on delete cascade,
            last integer not null, firsts integer not null) without rowid
        """,
    ];

    public override void Open(Doors doors)
    {
        doors.Api.Post("/api/member/energy_used/", Who.Child, Buy);
        doors.Api.Post("/api/member/add_used/", Who.Child, call => call.Need("source") switch
        {
            "packour_win" => PayWin(call),
            "packour_daily_task" => School.Area<DailyTasks>().Confirm(call.User, call.Number("number")),
            "packour_red_packet" => School.Area<Festival>().PayRed(call.User, call.Number("number")),
            _ => throw Refusal.Malformed("没有这种奖励"),
        });
    }

    /// <summary>Whether a child may play a character. Choosing the welcome present takes it for good.</summary>
    public bool Take(string user, long role) => Owns(user, role) && Energy.Spend(user, Source(role), 0);

    /// <summary>The characters that a child has taken. The welcome present is a surprise until then.</summary>
    public IEnumerable<int> RolesOf(string user) =>
        Enumerable.Range(First, Prices.Length).Where(role => role == First || Energy.HasCounted(user, Source(role)));

    private static string Source(long role) => $"park role {role}";

    private bool Owns(string user, long role) =>
        role == First || (role == Welcome && School.Area<Accounts>().IsSignedUp(user)) || Energy.HasCounted(user, Source(role));

    private Answer Buy(Call call)
    {
        var role = call.Number("energy_used_type");
        if (role < First || role > Prices.Length)
            throw Refusal.Malformed("没有这个角色");
        if (!School.Area<Accounts>().IsSignedUp(call.User))
            return new Answer(301, "请先登录");
        var bigLevel = ParkTables.Ranks[School.Area<Park>().LevelOf(call.User)].BigLevel;
        if (!Owns(call.User, role) && bigLevel < role - First)
            return new Answer(302, "段位还不够");
        return Energy.Spend(call.User, Source(role), Prices[role - First]) ? Answer.Done : new Answer(303, "能量不足");
    }

    /// <summary>A win that the app tells of again, by its time, is paid already.</summary>
    private Answer PayWin(Call call)
    {
        var (user, amount, isTimed) = (call.User, call.Number("number"), call.Json("time") != null);
        var source = $"park win {(isTimed ? call.Number("time") : Now)}";
        if (isTimed && Energy.HasCounted(user, source))
            return Answer.Done;
        var isFirst = amount is not (ForWin or ForBestTime);
        if (isFirst && !ParkTables.Ranks.Any(rank => rank.FirstWin == amount))
            throw Refusal.Malformed("没有这种奖励");
        if (Store.Has($"select 1 from park_wins where user_id = {user} and abs({Now} - last) < {SecondsBetweenWins}"))
            return new Answer(301, "这一局已经奖励过了");
        if (isFirst && Store.Number($"select firsts from park_wins where user_id = {user}") >= ParkTables.Rooms)
            return new Answer(302, "每个房间的首胜奖励都领过了");
        Store.Run($"""
            insert into park_wins values ({user}, {Now}, {(isFirst ? 1 : 0)})
            on conflict do update set last = excluded.last, firsts = firsts + excluded.firsts
            """);
        Energy.Earn(user, source, (int)amount);
        return Answer.Done;
    }
}
