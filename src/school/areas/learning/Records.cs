using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>What apps tell about themselves: how they are used, what was answered, and what went wrong.</summary>
sealed class Records(SchoolServer school) : Area(school)
{
    private const int MostErrors = 100;
    private const int LongestError = 20_000;

    private static readonly string[] UseFields =
    [
        "user_server_record_device_id", "operation_type_id", "operation_time", "app_version_id",
        "user_version_id", "user_register_duration", "app_market_id", "user_market_id",
    ];

    private static readonly string[] AnswerFields =
        ["LogType", "LevelNum", "AnswersName", "AnswersValue", "TriggerTime", "TriggerUtcTime", "TriggerDevice"];

    public override FormattableString[] Tables =>
    [
        $"""
        create table installations (id integer primary key autoincrement, device_code text not null, device_id text not null,
            version text not null, market text not null, at integer not null)
        """,
        // a record that comes twice, because the first reply was lost, is kept once
        $"""
        create table uses (record text primary key, user_id text references users on delete cascade,
            at integer not null) without rowid
        """,
        $"create index uses_of_user on uses (user_id)",
        $"""
        create table answers (user_id text not null references users on delete cascade, record text not null, at integer not null,
            primary key (user_id, record)) without rowid
        """,
        $"""
        create table errors (id integer primary key autoincrement, user_id text references users on delete cascade,
            version text not null, report text not null, at integer not null)
        """,
        $"create index errors_of_user on errors (user_id)",
    ];

    public override void Open(Doors doors)
    {
        doors.Api.Post("/api/member/user_server_record_device/", Who.Anyone, Install);
        doors.Api.Post("/api/member/user_operation_record_list_create/", Who.Anyone, KeepUses, 4 * Door.Megabyte);
        doors.Api.Post("/api/sop/error_info", Who.Anyone, KeepError);
        doors.Account.Post("/user/index/uploadlogfile", Who.Named, KeepAnswers, 16 * Door.Megabyte);
    }

    /// <summary>Which parts a child has opened, and its mistakes and solved tasks, in the order in which they happened.</summary>
    public List<Logged> AnswersOf(string user) => Store.List(
        $"""
        select cast(record ->> 'LogType' as integer) as kind, record ->> 'LevelNum', record ->> 'AnswersValue'
        from answers where user_id = {user} and kind in ({Logged.Mistake}, {Logged.Solved}, {Logged.Opened})
        order by cast(record ->> 'TriggerUtcTime' as integer), kind
        """,
        static row => new Logged(row.GetInt32(0), row.GetString(1), row.GetString(2)));

    private Answer Install(Call call)
    {
        var code = $"device-{RandomNumberGenerator.GetHexString(16, lowercase: true)}";
        Store.MakeRoom("installations", "id");
        var id = Store.Number($"""
            insert into installations (device_code, device_id, version, market, at)
            values ({code}, {call.Device}, {call.Version}, {call.Market}, {Now}) returning id
            """);
        return new JsonObject { ["id"] = id, ["device_code"] = code };
    }

    private Answer KeepUses(Call call)
    {
        foreach (var use in Rows(call.Json("user_operation_records")))
            Store.Run($"""
                insert or ignore into uses
                values ({Record(use, UseFields, Call.LongestName)}, (select id from users where id = {Call.TextOf(use, "user_id")}), {Now})
                """);
        Store.MakeRoom("uses", "record");
        return Answer.Done;
    }

    private Answer KeepAnswers(Call call)
    {
        using var file = new MemoryStream();
        (call.File ?? throw Refusal.Malformed("缺少文件")).CopyTo(file);
        var log = Call.Parse(file.GetBuffer().AsMemory(0, (int)file.Length));
        foreach (var answer in Rows(log.TryGetProperty("allAnswersDatas", out var list) ? list : null))
            Store.Run($"insert or ignore into answers values ({call.User}, {Record(answer, AnswerFields)}, {Now})");
        return Answer.Done;
    }

    private Answer KeepError(Call call)
    {
        Store.MakeRoom("errors", "id", most: MostErrors);
        var id = Store.Number($"""
            insert into errors (user_id, version, report, at)
            values ((select id from users where id = {call.Text("user_id")}), {call.Version},
                {Call.Brief(call.Need("data"), LongestError)}, {Now})
            returning id
            """);
        return new JsonObject { ["id"] = id.ToString(CultureInfo.InvariantCulture) };
    }

    private static IEnumerable<JsonElement> Rows(JsonElement? list) =>
        list is { ValueKind: JsonValueKind.Array } rows && rows.EnumerateArray().All(row => row.ValueKind == JsonValueKind.Object)
            ? rows.EnumerateArray() : throw Refusal.Malformed("缺少记录");

    /// <summary>A record with the known fields only, as a JSON text.</summary>
    private static string Record(JsonElement sent, string[] fields, int longest = int.MaxValue)
    {
        var record = new JsonObject();
        foreach (var field in fields)
            record[field] = Call.Brief(Call.TextOf(sent, field), longest);
        return record.ToJsonString();
    }
}
