using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>The contest's ranking, and what its places win.</summary>
sealed class ContestPrizes(SchoolServer school) : Area(school)
{
    /// <summary>Where the prize of an entry stands.</summary>
    private const int Undecided = 0, ToAnnounce = 1, Settled = 2;

    private Contests Contests => School.Area<Contests>();
    private Energy Ledger => School.Area<Energy>();

    public override void Open(Doors doors)
    {
        doors.Api.Get($"{Contests.Api}/parkour_contest_ranking/", Who.Child, Contests.InContest(Ranking));
        doors.Api.Post($"{Contests.Api}/receive_award/", Who.Child, Contests.InContest(Claim));
        doors.Api.Post($"{Contests.Api}/close_automatic_send_award_pop_up/", Who.Child, call =>
        {
            Store.Run($"update contest_entries set prize = {Settled} where user_id = {call.User} and prize = {ToAnnounce}");
            return Answer.Done;
        });
        doors.Pages.Get("/data/contest-ranks", Who.Named, Contests.InContest(ForPage));
    }

    public override void AddToHome(string user, JsonObject home)
    {
        PayUnclaimed(user);
        home["user_info"]!["zqx"] = Ledger.Balance(user).Coin;
    }

    /// <summary>Nothing before the ranking is final.</summary>
    public (int Energy, int Coin) Won(string user, ContestWeek week) =>
        School.Clock.Now >= week.Ranking && Standing(Ranked(user, week), user) is ( > 0 and var place, var best)
            ? week.PrizeFor(place, best.Score) : default;

    public bool IsPaid(string user, ContestWeek week) => Ledger.HasCounted(user, Source(week));

    /// <summary>Pays what the child has won in contests that have closed, and has not claimed.</summary>
    public void PayUnclaimed(string user)
    {
        foreach (var week in Weeks(user, Undecided).Where(week => School.Clock.Now >= week.Close))
        {
            var state = !IsPaid(user, week) && Pay(user, week) ? ToAnnounce : Settled;
            Store.Run($"update contest_entries set prize = {state} where user_id = {user} and contest = {week.Id}");
        }
    }

    /// <summary>The prizes that were paid so, until the app says that it has shown them.</summary>
    public JsonArray News(string user)
    {
        PayUnclaimed(user);
        return [.. from week in Weeks(user, ToAnnounce)
                   let paid = Ledger.Given(user, Source(week))
                   select new JsonObject
                   {
                       ["parkour_contest_session"] = new JsonObject { ["name"] = week.Name },
                       ["energy_award"] = paid.Energy,
                       ["zqx_award"] = paid.Coin,
                   }];
    }

    private static string Source(ContestWeek week) => $"contest {week.Id}";

    /// <summary>Place 0 for who is not ranked.</summary>
    private static (int Place, ContestTry Best) Standing(Ranking<ContestTry> ranked, string user) =>
        (ranked.PlaceOf(user), ranked.BestOf(user) ?? ContestTry.Nothing);

    private List<ContestWeek> Weeks(string user, int prize) => Store.List(
        $"select contest from contest_entries where user_id = {user} and prize = {prize} order by contest desc",
        static row => ContestWeek.OfId(row.GetInt64(0)));

    /// <summary>The best try of each child in the same stage as this one.</summary>
    private Ranking<ContestTry> Ranked(string user, ContestWeek week) => new(
        ContestTry.InOrder(Store.List($"""
            select id, user_id, score, hundredths from contest_tries join contest_entries using (user_id, contest)
            where contest = {week.Id} and stage = {Contests.StageOf(user, week)}
            """, ContestTry.Read)),
        static each => each.User);

    private bool Pay(string user, ContestWeek week) =>
        Won(user, week) is var (energy, coin) && Ledger.Earn(user, Source(week), energy, coin) > 0;

    private Answer Ranking(Call call, ContestWeek week)
    {
        var ranked = Ranked(call.User, week);
        var (place, best) = Standing(ranked, call.User);
        var rows = ranked.Top((rank, each) =>
        {
            var (name, sex, avatar) = School.Area<Profiles>().ForOthers(each.User);
            return new JsonObject
            {
                ["user"] = new JsonObject { ["baby_name"] = name, ["sex"] = sex, ["user_icon_image"] = avatar },
                ["parkour_contest_ranking"] = each.ToJson(("ranking", rank)),
            };
        });
        var own = place > 0 ? best.ToJson(("ranking", place)) : best.ToJson();
        return new JsonObject
        {
            ["all_ranking"] = rows,
            ["user_ranking_info"] = new JsonObject { ["parkour_contest_ranking"] = own },
        };
    }

    private Answer ForPage(Call call, ContestWeek week)
    {
        var ranked = Ranked(call.User, week);
        var (place, best) = Standing(ranked, call.User);
        var rows = ranked.Top((rank, each) => each.ToJson(
            ("place", rank),
            ("name", School.Area<Profiles>().ForOthers(each.User).Name),
            ("picture", rank <= 3 ? $"/pictures/prize/medal-{rank}.png" : "/pictures/ui/star.png"),
            ("time", TimeSpan.FromMilliseconds(each.Hundredths * 10L).ToString(@"mm\:ss\.ff", null))));
        return best.ToJson(("place", place), ("contest", week.Name), ("isFinal", School.Clock.Now >= week.Ranking),
            ("isOpen", week.IsOpen(School.Clock.Now)), ("count", ranked.Count), ("rows", rows));
    }

    private Answer Claim(Call call, ContestWeek week)
    {
        if (!IsPaid(call.User, week) && !Pay(call.User, week))
            return new Answer(Contests.Refused, "没有可以领取的奖励");
        var (energy, coin) = Ledger.Balance(call.User);
        return new JsonObject { ["all_energy"] = energy, ["all_zqx"] = coin };
    }
}
