using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>What an app keeps for its child, so that another device finds it again. Keys and values are texts.</summary>
sealed class Preferences(SchoolServer school) : Area(school)
{
    private const int LongestKey = 200;
    private const int LongestValue = 100_000;

    public override FormattableString[] Tables =>
    [
        $"""
        create table preferences (user_id text not null references users on delete cascade, key text not null,
            value text not null, primary key (user_id, key)) without rowid
        """,
        $"""
        create table whole_reports (user_id text primary key references users on delete cascade, data text not null,
            at integer not null) without rowid
        """,
    ];

    public override void Open(Doors doors)
    {
        doors.Account.Post("/user/data/uploaddata", Who.Named, Upload, 8 * Door.Megabyte);
        doors.Account.Post("/user/data/getalldata", Who.Named, Download);

        // test builds keep their store with the API, and send their changes to where the reports go
        doors.Api.Post("/user/data/getalldata", Who.Named, Download);
        doors.Api.Post("/api/backend/user_data_analysis/", Who.Named,
            call => call.Text("data") == "" ? Report(call) : Upload(call), 8 * Door.Megabyte);
    }

    /// <summary>A number that the app keeps under a key; 0 when it has none.</summary>
    public int Number(string user, string key)
    {
        var text = Store.Text($"select value from preferences where user_id = {user} and key = {key}");
        return int.TryParse(text, out var number) ? number : 0;
    }

    /// <summary>Keeps what has changed in an app, and follows what was studied by it.</summary>
    public void Keep(string user, IReadOnlyCollection<(string Key, string Value)> changed, long at)
    {
        foreach (var (key, value) in changed)
            Store.Run($"""
                insert into preferences values ({user}, {key}, {value}) on conflict do update set value = excluded.value
                """);
        School.Area<Study>().Progress(user, changed.Select(entry => entry.Key), at);
    }

    private Answer Upload(Call call)
    {
        var changed = Call.FieldsOf(call.Inner("data")).ToArray();
        if (changed.Any(entry => entry.Name.Length > LongestKey || entry.Text.Length > LongestValue))
            throw Refusal.Malformed("有的内容太长");
        Keep(call.User, changed, Now);
        return new Answer(202, "");
    }

    private Answer Download(Call call)
    {
        var data = new JsonObject();
        foreach (var (key, value) in Store.List(
            $"select key, value from preferences where user_id = {call.User}", row => (row.GetString(0), row.GetString(1))))
            data[key] = value;
        return data;
    }

    /// <summary>The whole store as the app sees it, for whoever studies how children learn. It changes no preference.</summary>
    private Answer Report(Call call)
    {
        var data = call.Inner("user_data").GetRawText();
        Store.Run($"insert or replace into whole_reports values ({call.User}, {data}, {Now})");
        return Answer.Done;
    }
}
