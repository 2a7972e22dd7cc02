using System.Security.Cryptography;

namespace School.Areas;

/// <summary>
/// Passwords, where the school asks for them. The app sends a digest, which opens the account just as well as the
/// password itself, so it is kept like one: salted and slow to guess.
/// </summary>
sealed class Passwords(SchoolServer school) : Area(school)
{
    private const int SaltLength = 16;

    public override FormattableString[] Tables =>
    [
        $"""
        create table passwords (user_id text primary key references users on delete cascade,
            seal blob not null) without rowid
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

    private Answer Check(Call call)
    {
        var (user, digest) = (call.Need("id"), call.Need("password"));
        var kept = Store.List($"select seal from passwords where user_id = {user}", row => row.GetFieldValue<byte[]>(0));
        return kept is [var seal] && CryptographicOperations.FixedTimeEquals(seal, Seal(digest, seal[..SaltLength]))
            ? Answer.Done : new Answer(301, "您的账户或密码错误，重新输入试试吧！");
    }

    private static byte[] Seal(string digest, byte[] salt) =>
        [.. salt, .. Rfc2898DeriveBytes.Pbkdf2(digest, salt, 100_000, HashAlgorithmName.SHA256, 32)];
}
