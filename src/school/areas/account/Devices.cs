using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>The devices on which a child is logged in. A device that is no longer in the list has to log in again.</summary>
sealed class Devices(SchoolServer school) : Area(school)
{
    public override FormattableString[] Tables =>
    [
        $"""
        create table login_devices (id integer primary key autoincrement,
            user_id text not null references users on delete cascade, device_code text not null, at integer not null)
        """,
        $"create index login_devices_of_user on login_devices (user_id)",
    ];

    public override void Open(Doors doors)
    {
        doors.Api.Post("/api/member/user_login_device/", Who.Child, Register);
        doors.Api.Get("/api/member/user_login_device_select", Who.Child, List);
        doors.Api.Delete("/api/member/user_login_device/{device}", Who.Child, LogOut);
    }

    /// <summary>Puts a device back on the list, under the code that it remembers.</summary>
    public void Restore(string user, string code)
    {
        if (code != "" && !Store.Has($"select 1 from login_devices where user_id = {user} and device_code = {code}"))
            Store.Run($"insert into login_devices (user_id, device_code, at) values ({user}, {code}, {Now})");
    }

    private Answer Register(Call call)
    {
        var code = RandomNumberGenerator.GetHexString(16, lowercase: true);
        return Record(code, Store.Number($"""
            insert into login_devices (user_id, device_code, at) values ({call.User}, {code}, {Now}) returning id
            """));
    }

    private Answer List(Call call) => new JsonArray([.. Store.List(
        $"select device_code, id from login_devices where user_id = {call.User} order by id",
        row => Record(row.GetString(0), row.GetInt64(1)))]);

    private Answer LogOut(Call call) =>
        Store.Run($"delete from login_devices where user_id = {call.User} and id = {call.Number("device")}") > 0
            ? Answer.Done : throw Refusal.Unknown("这台设备");

    private static JsonObject Record(string code, long id) =>
        new() { ["id"] = id.ToString(CultureInfo.InvariantCulture), ["device_code"] = code };
}
