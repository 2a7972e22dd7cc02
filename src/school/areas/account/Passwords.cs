using System.Security.Cryptography;

namespace School.Areas;

/// <summary>
/// Passwords, where the school asks for them. The app sends a digest, which opens the account just as well as the
/// password itself, so it is kept like one: salted and slow to guess.
/// </summary>
sealed class Passwords(SchoolServer school) : Area(school)
{
    private const int SaltLength = 16;
    private const int Tries = 5;
    private const int LockSeconds = 600;

    public override FormattableString[] Tables =>
    [
        $"""
        create table passwords (user_id text primary key references users on delete cascade,
            seal blob not null) without rowid
        """,
        $"""
        create table password_tries (user_id text primary key references users on delete cascade, tries integer not null,
            until integer not null) without rowid
        """,
    ];

    public override void Open(Doors doors) => doors.Account.Post("/user/index/checkpassword", Who.Anyone, Check);

    public bool Has(string user) => Store.Has($"select 1 from passwords where user_id = {user}");

    public void Set(string user, string digest, string device)
    {
        if (!School.Area<Accounts>().Knows(user, device))
            throw new Refusal(403, "请在登录过的设备上设置密码");
        var salt = RandomNumberGenerator.GetBytes(SaltLength);
        Store.Run($"insert or replace into passwords values ({user}, {Seal(digest, salt)})");
    }

    /// <summary>After a few wrong tries not even the right password counts, for ten minutes.</summary>
    private Answer Check(Call call)
    {
        var (user, digest) = (call.Need("id"), call.Need("password"));
        DropExpired("password_tries", LockSeconds);
        if (Store.Number($"select tries from password_tries where user_id = {user}") >= Tries)
            return new Answer(302, "密码输错太多次了，请十分钟后再试");
        var kept = Store.List($"select seal from passwords where user_id = {user}", row => row.GetFieldValue<byte[]>(0));
        if (kept is [var seal] && CryptographicOperations.FixedTimeEquals(seal, Seal(digest, seal[..SaltLength])))
        {
            Store.Run($"delete from password_tries where user_id = {user}");
            return Answer.Done;
        }
        Store.Run($"""
            insert into password_tries select id, 1, {Now + LockSeconds} from users where id = {user}
            on conflict do update set tries = tries + 1, until = excluded.until
            """);
        return new Answer(301, "您的账户或密码错误，重新输入试试吧！");
    }

    private static byte[] Seal(string digest, byte[] salt) =>
        [.. salt, .. Rfc2898DeriveBytes.Pbkdf2(digest, salt, 100_000, HashAlgorithmName.SHA256, 32)];
}
