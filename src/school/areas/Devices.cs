/*
 * Keeps a list of login devices for each account. Register adds a row and returns its id and code,
 * List returns the rows in the same shape, and LogOut deletes one by its id. Each call of Register
 * makes a new entry, even from the same device.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>The devices on which a child is logged in. A device that is no longer in the list has to log in again.</summary>
sealed class Devices(SchoolServer school) : Area(school)
{
    /// <summary>
    /// With autoincrement SQLite does not hand out the id of a deleted row again, so an old id
    /// cannot come to mean a newer device.
    /// </summary>
    public override FormattableString[] Tables =>
    [
        $"""
        create table login_devices (id integer primary key autoincrement, user_id text not null references users on delete cascade,
            device_code text not null, at integer not null)
        """,
        $"create index login_devices_of_user on login_devices (user_id)",
    ];

    public override void Open(Doors doors)
    {
        doors.Api.Post("/api/member/user_login_device/", Who.Child, Register);
        doors.Api.Get("/api/member/user_login_device_select", Who.Child, List);
        doors.Api.Delete("/api/member/user_login_device/{device}/", Who.Child, LogOut);
    }

    private Answer Register(Call call)
    {
        var code = RandomNumberGenerator.GetHexString(16, lowercase: true);
        // The insert returns the new row's id itself, so no second query is needed.
        var id = Store.Number($"insert into login_devices (user_id, device_code, at) values ({call.User}, {code}, {School.Clock.Seconds}) returning id");
        return Record(id, code);
    }

    private Answer List(Call call) => new JsonArray([.. Store.List(
        $"select id, device_code from login_devices where user_id = {call.User}", row => Record(row.GetInt64(0), row.GetString(1)))]);

    /// <summary>
    /// Matching the account as well as the id keeps a child from removing another's device; such an
    /// id is refused like an unknown one.
    /// </summary>
    private Answer LogOut(Call call) =>
        Store.Run($"delete from login_devices where user_id = {call.User} and id = {call.Number("device")}") > 0
            ? Answer.Done : throw Refusal.Unknown("这台设备");

    private static JsonObject Record(long id, string code) =>
        new() { ["id"] = id.ToString(CultureInfo.InvariantCulture), ["device_code"] = code };
}
