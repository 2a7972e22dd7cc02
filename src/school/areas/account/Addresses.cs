using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>Where a child's gifts would go. Nothing is shipped, so every account begins with a harmless address.</summary>
sealed class Addresses(SchoolServer school) : Area(school)
{
    private const int Most = 20;

    private static readonly Dictionary<string, int> Longest =
        new() { ["user_name"] = 40, ["phone"] = 11, ["region"] = 200, ["address"] = 200 };

    public override FormattableString[] Tables =>
    [
        $"create table address_books (user_id text primary key references users on delete cascade) without rowid",
        $"""
        create table addresses (id integer primary key autoincrement, user_id text not null references users on delete cascade,
            user_name text not null, phone text not null default '', region text not null default '', address text not null,
            is_default integer not null default 0)
        """,
        $"create index addresses_of_user on addresses (user_id)",
    ];

    public override void Open(Doors doors)
    {
        doors.Api.Get("/api/user_address/", Who.Child, call => Of(call.User));
        doors.Api.Post("/api/user_address/", Who.Child, Write);
    }

    /// <summary>A child's addresses, the newest first.</summary>
    public JsonArray Of(string user)
    {
        if (Store.Run($"insert or ignore into address_books values ({user})") > 0)
            Store.Run($"""
                insert into addresses (user_id, user_name, address, is_default) values ({user}, '宝贝', '在家里领取，不用寄送', 1)
                """);
        return [.. Store.List(
            $"select id, user_name, phone, region, address, is_default from addresses where user_id = {user} order by id desc",
            row => new JsonObject
            {
                ["id"] = row.GetInt64(0),
                ["user_name"] = row.GetString(1),
                ["phone"] = row.GetString(2),
                ["region"] = row.GetString(3),
                ["address"] = row.GetString(4),
                ["switch"] = row.GetBoolean(5) ? "1" : "0",
            })];
    }

    private Answer Write(Call call)
    {
        var count = Of(call.User).Count;
        var id = call.Text("id") != "" ? call.Number("id") : Find(call);
        if (id == 0)
        {
            if (count >= Most)
                return new Answer(301, "地址数量已经达到上限");
            id = Add(call);
        }
        if (!Store.Has($"select 1 from addresses where id = {id} and user_id = {call.User}"))
            throw Refusal.Unknown("这个地址");
        if (call.Text("is_delete") == "1")
            Store.Run($"delete from addresses where id = {id}");
        else
            Change(id, call);
        return new JsonObject { ["user_address_all"] = Of(call.User) };
    }

    /// <summary>A new address that comes twice, because the first reply was lost, is kept once.</summary>
    private long Find(Call call) => Store.Number($"""
        select id from addresses where user_id = {call.User} and user_name = {call.Text("user_name")} and phone = {call.Text("phone")}
            and region = {call.Text("region")} and address = {call.Text("address")}
        """);

    private long Add(Call call) => Store.Number($"""
        insert into addresses (user_id, user_name, address) values ({call.User}, {call.Need("user_name")}, {call.Need("address")})
        returning id
        """);

    /// <summary>What the request does not carry stays as it is.</summary>
    private void Change(long id, Call call)
    {
        Store.Run($"""
            update addresses set user_name = coalesce({Given(call, "user_name")}, user_name),
                phone = coalesce({Given(call, "phone")}, phone), region = coalesce({Given(call, "region")}, region),
                address = coalesce({Given(call, "address")}, address)
            where id = {id}
            """);
        if (call.Text("switch") == "1")
            Store.Run($"update addresses set is_default = (id = {id}) where user_id = {call.User}");
        else if (call.Text("switch") == "0")
            Store.Run($"update addresses set is_default = 0 where id = {id}");
    }

    private static string? Given(Call call, string field) =>
        call.Json(field) == null ? null
        : call.Text(field) is var text && text.Length <= Longest[field] ? text : throw Refusal.Malformed($"“{field}”太长了");
}
