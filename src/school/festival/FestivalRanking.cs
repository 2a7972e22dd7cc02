using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>Each child's best run of a day of the festival, and the Ox that the first three win.</summary>
sealed class FestivalRanking(SchoolServer school) : Area(school)
{
    private const int Winners = 3;

    /// <summary>A child may be alone in the ranking, so a place is not enough to win.</summary>
    private const int FewestToWin = 10;

    private Festival Festival => School.Area<Festival>();

    public override void Open(Doors doors) =>
        doors.Api.Get("/api/activity_2021/home/", Who.Child, call => Reply(call.User, PayPrize(call.User)));

    /// <summary>Today's ranking, with the place for which a prize has just been paid, if any.</summary>
    public JsonObject Reply(string user, int paidPlace = 0)
    {
        var ranking = Ranking(Festival.Today.Id());
        var own = ranking.BestOf(user);
        return new JsonObject
        {
            ["user_rank_zbs"] = new JsonObject
            {
                ["current_rank"] = ranking.PlaceOf(user),
                ["current_result"] = own?.Result ?? 0,
                ["current_time"] = own?.Seconds ?? 0,
                ["tops"] = ranking.Top((_, best) => School.Area<ParkFriends>().Row(
                    best.User, best.Number, user, ("result", best.Result), ("time", best.Seconds))),
            },
            ["user_result_rank_and_award"] =
                new JsonObject { ["user_result_rank"] = paidPlace, ["user_result_award"] = paidPlace > 0 },
            ["parkour_user_invite_award"] = new JsonArray(),
        };
    }

    private Ranking<Best> Ranking(long day) => new(
        Store.List($"""
            select user_id, number, result, seconds from ox_runs join runners using (user_id)
            where day = {day} and result > 0 order by result desc, seconds, id
            """, static row => new Best(row.GetString(0), row.GetInt64(1), row.GetInt32(2), row.GetInt32(3))),
        static best => best.User);

    /// <summary>Pays the oldest prize that is due, and tells its place; 0 for none.</summary>
    private int PayPrize(string user)
    {
        foreach (var day in Store.List($"""
            select distinct day from ox_runs where user_id = {user} and day < {Festival.Today.Id()} and result >= {FewestToWin}
            order by day
            """, static row => row.GetInt64(0)))
        {
            var source = $"ox place {day}";
            if (Festival.HasGiven(user, source))
                continue;
            var place = Ranking(day).PlaceOf(user);
            // a day that has won nothing is settled too
            Festival.Give(user, source, oxen: place <= Winners ? 1 : 0, energy: 0);
            if (place <= Winners)
                return place;
        }
        return 0;
    }

    private sealed record Best(string User, long Number, int Result, int Seconds);
}
