using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>The children of the park among each other: the ranking, and who has invited whom.</summary>
sealed class ParkFriends(SchoolServer school) : Area(school)
{
    public override FormattableString[] Tables =>
    [
        $"""
        create table park_invitations (invited text primary key references users on delete cascade,
            inviter text references users on delete set null, at integer not null) without rowid
        """,
    ];

    public override void Open(Doors doors)
    {
        doors.Api.Get("/api/parkour/parkour_user_ranking/", Who.Child, Ranking);
        doors.Api.Post("/api/activity/parkour_user_invite/", Who.Child, KeepInvitation);
    }

    private Answer Ranking(Call call)
    {
        var runners = Store.List(
            $"select user_id, number, level, stars from runners where has_run order by level desc, stars desc, reached",
            static row => new Runner(row.GetString(0), row.GetInt64(1), row.GetInt32(2), row.GetInt32(3)));
        var ranking = new Ranking<Runner>(
            runners.Where(runner => School.Area<Accounts>().IsSignedUp(runner.User)), static runner => runner.User);
        var tops = ranking.Top((_, runner) =>
            Row(runner.User, runner.Number, call.User, ("level_num", runner.Level), ("stars", runner.Stars)));
        var place = ranking.PlaceOf(call.User);
        return new JsonObject { ["user_rank"] = new JsonObject { ["tops"] = tops, ["current_rank"] = place } };
    }

    /// <summary>A row of a ranking: the child, and what it has reached. Only the reader's own id is given away.</summary>
    public JsonObject Row(string user, long number, string reader, params ReadOnlySpan<(string Name, int Value)> reached)
    {
        var (name, sex, avatar) = School.Area<Profiles>().ForOthers(user);
        var row = new JsonObject
        {
            ["user_id"] = user == reader ? reader : $"{number}", ["baby_name"] = name, ["sex"] = sex, ["avatar"] = avatar,
        };
        foreach (var (what, value) in reached)
            row[what] = value;
        return row;
    }

    /// <summary>The first invitation of a child is the one that counts.</summary>
    private Answer KeepInvitation(Call call)
    {
        var inviter = call.Need("user");
        if (call.Need("invited_user") != call.User || inviter == call.User)
            throw Refusal.Malformed("不能这样邀请");
        if (!School.Area<Accounts>().Exists(inviter))
            throw Refusal.Unknown("这个账号");
        Store.Run($"insert or ignore into park_invitations values ({call.User}, {inviter}, {Now})");
        return Answer.Done;
    }

    private sealed record Runner(string User, long Number, int Level, int Stars);
}
