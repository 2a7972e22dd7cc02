using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>The children of the park among each other: the ranking, and who has invited whom.</summary>
sealed class ParkFriends(SchoolServer school) : Area(school)
{
    private const int MostListed = 50;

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
        var runners = Store
            .List($"select user_id, number, level, stars from runners where has_run order by level desc, stars desc, reached",
                static row => (User: row.GetString(0), Number: row.GetInt64(1), Level: row.GetInt32(2), Stars: row.GetInt32(3)))
            .FindAll(runner => School.Area<Accounts>().IsSignedUp(runner.User));
        var tops = from runner in runners.Take(MostListed)
                   let shown = School.Area<Profiles>().ForOthers(runner.User)
                   select new JsonObject
                   {
                       ["user_id"] = runner.Number,
                       ["baby_name"] = shown.Name,
                       ["avatar"] = shown.Avatar,
                       ["level_num"] = runner.Level,
                       ["stars"] = runner.Stars,
                   };
        var place = runners.FindIndex(runner => runner.User == call.User) + 1;
        var ranking = new JsonObject { ["tops"] = new JsonArray([.. tops]), ["current_rank"] = place };
        return new JsonObject { ["user_rank"] = ranking };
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
}
