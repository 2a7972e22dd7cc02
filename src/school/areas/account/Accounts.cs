using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>Who the children are, and which devices may speak for them.</summary>
sealed class Accounts(SchoolServer school) : Area(school)
{
    public override FormattableString[] Tables =>
    [
        $"create table users (id text primary key, phone text unique, created integer not null) without rowid",
        $"""
        create table tokens (hash blob primary key,
            user_id text not null references users on delete cascade) without rowid
        """,
        $"create index tokens_of_user on tokens (user_id)",
        $"""
        create table known_devices (user_id text not null references users on delete cascade, device_id text not null,
            version text not null, market text not null, seen integer not null,
            primary key (user_id, device_id)) without rowid
        """,
    ];

    public override void Open(Doors doors)
    {
        doors.Api.Post("/api/get_token/", Who.Named, RenewToken);
        doors.Api.Post("/api/user_device/", Who.Child, MeetDevice);
        doors.Api.Post("/api/user_delete/", Who.Child, Delete);
    }

    /// <summary>The account that a request is for; refuses when whoever asks may not speak for it.</summary>
    public string Identify(Call call, Who who, string authorization)
    {
        if (who == Who.Anyone)
            return "";
        var named = call.Text("user_id");
        if (who == Who.Named)
            return Exists(named) ? named : throw Refusal.Unknown("这个账号");
        var holder = authorization.StartsWith("Bearer ", StringComparison.Ordinal)
            ? Store.Text($"select user_id from tokens where hash = {Hash(authorization[7..])}") : null;
        // an app whose token is refused asks for a new one, which also helps one that holds another account's
        return holder != null && (named == "" || named == holder || who == Who.Visitor)
            ? holder : throw new Refusal(401, "登录已失效，请重新登录");
    }

    public bool Exists(string user) => Store.Has($"select 1 from users where id = {user}");

    /// <summary>A parent has made the account their own, with a phone number, with WeChat or with Huawei.</summary>
    public bool IsSignedUp(string user) => WaysIn(user) > 0;

    /// <summary>How many of these lead to the account.</summary>
    public int WaysIn(string user) => (PhoneOf(user) != null ? 1 : 0)
        + new[] { SignIns.WeChat, SignIns.Huawei }.Count(kind => School.Area<Profiles>().Get(user, kind) != "");

    public long CreatedAt(string user) => Store.Number($"select created from users where id = {user}");

    public string? OfPhone(string phone) => Store.Text($"select id from users where phone = {phone}");

    public string? PhoneOf(string user) => Store.Text($"select phone from users where id = {user}");

    public void SetPhone(string user, string? phone) => Store.Run($"update users set phone = {phone} where id = {user}");

    /// <summary>A new account. Its id is a secret: preferences travel with nothing else.</summary>
    /// <param name="at">When it begins: now, or for a sample child some days ago.</param>
    public string Create(long at)
    {
        var user = $"{RandomNumberGenerator.GetInt32(1, 10)}{RandomNumberGenerator.GetString("0123456789", 17)}";
        Store.MakeRoom("users", "id", "unused_accounts");
        Store.Run($"insert into users (id, created) values ({user}, {at})");
        return user;
    }

    /// <summary>Gives an account back what its app remembers. A phone number that has another account by now stays there.</summary>
    public void Restore(string user, string phone, string token, long created)
    {
        Store.Run($"insert or ignore into users (id, created) values ({user}, {created})");
        if (phone != "" && OfPhone(phone) == null)
            SetPhone(user, phone);
        if (token != "")
            Store.Run($"insert or ignore into tokens values ({Hash(token)}, {user})");
    }

    /// <summary>Notes that a device has signed up or logged in as this child, and gives it a token.</summary>
    public string Admit(string user, Call call)
    {
        if (call.Device is { Length: > 0 } device)
            Store.Run($"""
                insert into known_devices values ({user}, {device}, {call.Version}, {call.Market}, {Now})
                on conflict do update set version = excluded.version, market = excluded.market, seen = excluded.seen
                """);
        return NewToken(user);
    }

    public bool Knows(string user, string device) =>
        Store.Has($"select 1 from known_devices where user_id = {user} and device_id = {device}");

    private Answer RenewToken(Call call)
    {
        var key = School.Options.ApiKey;
        if (key == "" || !Same(call.Text("key"), key))
            throw new Refusal(403, "密钥不对");
        if (!Knows(call.User, call.Device))
            throw new Refusal(403, "请在这台设备上重新登录");
        return new JsonObject { ["token"] = NewToken(call.User) };
    }

    private Answer MeetDevice(Call call)
    {
        Store.Run($"""
            update known_devices set version = {call.Version}, market = {call.Market}, seen = {Now}
            where user_id = {call.User} and device_id = {call.Device}
            """);
        return Answer.Done;
    }

    /// <summary>Everything that belongs to the account goes with it.</summary>
    private Answer Delete(Call call)
    {
        var digest = SHA1.HashData(Encoding.UTF8.GetBytes(call.User + School.Options.DeletionSalt));
        if (!Same(call.Text("sha1").ToLowerInvariant(), Convert.ToHexStringLower(digest)))
            throw new Refusal(403, "账号删除没有得到确认");
        if (!Knows(call.User, Rehearsal.Device))
        {
            School.Area<Recovery>().NoteDeparture(call.User);
            Store.EraseBroken();
        }
        School.Area<Uploads>().DeleteAll(call.User);
        Store.Run($"delete from phone_codes where phone = {PhoneOf(call.User)}");
        Store.Run($"delete from users where id = {call.User}");
        return Answer.Done;
    }

    private string NewToken(string user)
    {
        var token = RandomNumberGenerator.GetHexString(64, lowercase: true);
        Store.Run($"insert into tokens values ({Hash(token)}, {user})");
        return token;
    }

    private static byte[] Hash(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));

    private static bool Same(string given, string expected) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(given), Encoding.UTF8.GetBytes(expected));
}
