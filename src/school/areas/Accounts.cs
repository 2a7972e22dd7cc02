/*
 * Keeps accounts in four tables: users, their profile fields, the hashes of their tokens, and the
 * devices they have signed in on. Identify decides which account a request speaks for; handlers
 * opened for Who.Child or Who.Named then work on call.User, while those opened for Who.Anyone look
 * up the "id" field themselves. Admit has to record a device before RenewToken gives that device a
 * token or EditOrSetPassword accepts a password from it. Profile values from apps pass through the
 * checks in Edit, whereas Set stores whatever it is given.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>Who the children are: accounts, what their parents told about them, and the tokens of their devices.</summary>
sealed class Accounts(SchoolServer school) : Area(school)
{
    /// <summary>What an app may write into an account, with the longest text for each.</summary>
    private static readonly Dictionary<string, int> Editable = new()
    {
        ["sex"] = 1, ["birthday"] = 24, ["baby_name"] = 40, ["nickname"] = 40, ["user_icon_image"] = 200,
        ["province"] = 40, ["city"] = 40, ["district"] = 40, ["school"] = 80,
        ["study_stage"] = 10, ["true_stage"] = 10, ["first_true_stage"] = 10, ["first_stage"] = 10,
    };

    /// <summary>
    /// Info writes each of these, with "" where the profile has no value. The names after
    /// Editable.Keys are refused by Edit and reach the profile through Set. This field has to stay
    /// below Editable, because static fields are initialised in the order of the text.
    /// </summary>
    private static readonly string[] Shown =
    [
        .. Editable.Keys, "invite_code", "app_v", "channel", "market", "img", "unionid", "service_openid",
        "op_openid", "nimbo_openid", "mp_openid", "hw_openid", "hw_unionid", "appid",
    ];

    /// <summary>
    /// The position is the app's study_stage plus one: -1 is the first entry, 0 the second and 6
    /// the last. Reordering would change what the numbers of apps mean.
    /// </summary>
    private static readonly string[] Grades = ["中班", "大班", "一年级", "二年级", "三年级", "四年级", "五年级", "六年级"];

    /// <summary>
    /// The cascades clear an account's rows when its users row goes, which SQLite does only while
    /// foreign keys are enforced. Tokens are keyed by hash, so an account can hold several at once.
    /// </summary>
    public override FormattableString[] Tables =>
    [
        $"create table users (id text primary key, phone text unique, password blob, created integer not null) without rowid",
        $"""
        create table profile (user_id text not null references users on delete cascade, field text not null, value text not null,
            primary key (user_id, field)) without rowid
        """,
        $"create table tokens (hash blob primary key, user_id text not null references users on delete cascade) without rowid",
        $"create index tokens_of_user on tokens (user_id)",
        $"""
        create table known_devices (user_id text not null references users on delete cascade, device_id text not null,
            version text not null, market text not null, seen integer not null, primary key (user_id, device_id)) without rowid
        """,
    ];

    public override void Open(Doors doors)
    {
        doors.Api.Post("/api/get_token/", Who.Named, RenewToken);
        doors.Api.Get("/api/users/{user_id}/", Who.Child, call => Info(call.User));
        // Edit refuses a name that is not in Editable, so the field that merely names the account
        // is taken out first.
        doors.Api.Post("/api/users/{user_id}/", Who.Child, call => Edit(call.User, call.Fields.Where(field => field.Name != "user_id")));
        doors.Api.Post("/api/member/user_study_stage/", Who.Child, ChooseGrade);
        doors.Api.Post("/api/user_device/", Who.Child, MeetDevice);
        doors.Api.Post("/api/user_delete/", Who.Child, Delete);
        doors.Account.Post("/user/index/edit", Who.Anyone, EditOrSetPassword);
        doors.Account.Post("/user/index/checkpassword", Who.Anyone, CheckPassword);
    }

    /// <summary>The account that a request is for; refuses when whoever asks may not speak for it.</summary>
    public string Identify(Call call, Who who, string authorization)
    {
        if (who == Who.Anyone)
            return "";
        // With a token the user_id may be left out; if it is sent, it has to match the token's
        // holder.
        var named = call.Text("user_id");
        if (who == Who.Named)
            return Exists(named) ? named : throw Refusal.Unknown("这个账号");
        // The scheme is matched with its exact case, and its 7 characters are cut off before
        // hashing, since the table knows tokens by hash alone. Without the prefix the holder stays
        // null and the request ends in the 401 below.
        var holder = authorization.StartsWith("Bearer ", StringComparison.Ordinal)
            ? Store.Text($"select user_id from tokens where hash = {Hash(authorization[7..])}") : null;
        // an app whose token is refused asks for a new one, which also helps one that holds another account's
        return holder != null && (named == "" || named == holder) ? holder : throw new Refusal(401, "登录已失效，请重新登录");
    }

    public bool Exists(string user) => Store.Number($"select count(*) from users where id = {user}") > 0;

    public string? OfPhone(string phone) => Store.Text($"select id from users where phone = {phone}");

    public string? PhoneOf(string user) => Store.Text($"select phone from users where id = {user}");

    public void SetPhone(string user, string phone) => Store.Run($"update users set phone = {phone} where id = {user}");

    public bool HasPassword(string user) => Store.Number($"select count(*) from users where id = {user} and password is not null") > 0;

    public long CreatedAt(string user) => Store.Number($"select created from users where id = {user}");

    /// <summary>A new account. Its id is a secret: preferences travel with nothing else.</summary>
    public string Create()
    {
        // The first digit is 1 to 9 and 17 more follow, so an id has 18 digits and no leading
        // zero. Should one come up twice, the primary key makes the insert fail instead of sharing
        // an account.
        var user = $"{RandomNumberGenerator.GetInt32(1, 10)}{RandomNumberGenerator.GetString("0123456789", 17)}";
        Store.Run($"insert into users (id, created) values ({user}, {School.Clock.Seconds})");
        return user;
    }

    /// <summary>Notes that a device has signed up or logged in as this child, and gives it a token.</summary>
    public string Admit(string user, Call call)
    {
        // A device that sends no device_id still gets its token but leaves no row, so RenewToken
        // will refuse it later. Signing in again on a known device refreshes its row.
        if (call.Text("device_id") is { Length: > 0 } device)
            Store.Run($"""
                insert into known_devices values ({user}, {device}, {call.Text("version")}, {call.Text("market")}, {School.Clock.Seconds})
                on conflict do update set version = excluded.version, market = excluded.market, seen = excluded.seen
                """);
        return NewToken(user);
    }

    /// <summary>
    /// Inserts or overwrites one field without checking name, length or content; that is up to the
    /// caller.
    /// </summary>
    public void Set(string user, string field, string value) =>
        Store.Run($"insert into profile values ({user}, {field}, {value}) on conflict do update set value = excluded.value");

    /// <summary>The account as the app keeps it.</summary>
    public JsonObject Info(string user)
    {
        var known = Store.List($"select field, value from profile where user_id = {user}", row => (row.GetString(0), row.GetString(1)))
            .ToDictionary(field => field.Item1, field => field.Item2);
        var info = new JsonObject { ["id"] = user };
        foreach (var field in Shown)
            info[field] = known.GetValueOrDefault(field, "");
        // The birthday is a number of seconds written as text, so an unset one is sent as "0" and
        // not as the "" of the other fields.
        if (known.GetValueOrDefault("birthday", "") == "")
            info["birthday"] = "0";
        var study = School.Area<Study>();
        info["phone"] = PhoneOf(user) ?? "";
        info["create_time"] = CreatedAt(user).ToString(CultureInfo.InvariantCulture);
        info["report_create"] = study.Reports(user);
        info["exercise_read"] = study.Exercises(user);
        info["participate_activity"] = new JsonObject();
        return info;
    }

    public Answer Edit(string user, IEnumerable<(string Name, string Text)> fields)
    {
        foreach (var (name, text) in fields)
        {
            // Lengths are counted in UTF-16 units, and a text of exactly the longest length
            // passes. The first field that fails ends the request.
            if (!Editable.TryGetValue(name, out var longest) || text.Length > longest || !Fits(name, text))
                throw Refusal.Malformed($"“{name}”不能这样填写");
            Set(user, name, text);
            // Remembers the first stage chosen: study_stage "2" and later "5" leaves first_stage
            // at "2". An empty stage is skipped, because its row would keep the first real one
            // from being stored.
            if (name == "study_stage" && text != "")
                Store.Run($"insert or ignore into profile values ({user}, {"first_stage"}, {text})");
        }
        return Answer.Done;
    }

    /// <summary>
    /// Decides on content once Edit has checked name and length. An empty sex or birthday is
    /// refused, while an empty picture path is allowed and also keeps text[0] from failing. The
    /// parser accepts words such as "NaN", hence the test for a finite number.
    /// </summary>
    private static bool Fits(string field, string text) => field switch
    {
        "sex" => text is "0" or "1",
        "birthday" => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds) && double.IsFinite(seconds),
        // other apps load this path and keep the picture under it
        "user_icon_image" => text == "" || (text[0] == '/' && !text.Contains("..") && !text.Contains('\\')),
        _ => !text.Any(char.IsControl),
    };

    private Answer RenewToken(Call call)
    {
        var key = School.Options.ApiKey;
        // While no key is configured, each renewal is refused whatever the app sends.
        if (key == "" || !Same(call.Text("key"), key))
            throw new Refusal(403, "密钥不对");
        // Who.Named proves no more than that the account exists, so the device must also be one
        // that Admit recorded for it.
        if (Store.Number($"select count(*) from known_devices where user_id = {call.User} and device_id = {call.Text("device_id")}") == 0)
            throw new Refusal(403, "请在这台设备上重新登录");
        return new JsonObject { ["token"] = NewToken(call.User) };
    }

    private Answer ChooseGrade(Call call)
    {
        // A study_stage of -1 gives index 0 and 6 gives index 7, the last; 7 gives 8 and is
        // refused. The grade's name goes into true_stage, while study_stage and first_stage stay
        // as they are.
        var grade = call.Number("study_stage") + 1;
        if (grade < 0 || grade >= Grades.Length)
            throw Refusal.Malformed("没有这个年级");
        Set(call.User, "true_stage", Grades[grade]);
        return Answer.Done;
    }

    private Answer MeetDevice(Call call)
    {
        // An update, not an insert: a device that Admit has not recorded changes nothing, still
        // gets Done, and does not become one that may renew tokens.
        Store.Run($"""
            update known_devices set version = {call.Text("version")}, market = {call.Text("market")}, seen = {School.Clock.Seconds}
            where user_id = {call.User} and device_id = {call.Text("device_id")}
            """);
        return Answer.Done;
    }

    /// <summary>Everything that belongs to the account goes with it.</summary>
    private Answer Delete(Call call)
    {
        // The app confirms with the SHA-1 of the id followed directly by the salt, in hex; upper
        // or lower case makes no difference.
        var digest = Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(call.User + School.Options.DeletionSalt)));
        if (!Same(call.Text("sha1").ToLowerInvariant(), digest))
            throw new Refusal(403, "账号删除没有得到确认");
        // The uploads are removed through their own area while the account still exists; the
        // delete after it lets the cascades clear the referencing tables.
        School.Area<Uploads>().DeleteAll(call.User);
        Store.Run($"delete from users where id = {call.User}");
        return Answer.Done;
    }

    private Answer EditOrSetPassword(Call call)
    {
        var user = call.Need("id");
        if (!Exists(user))
            throw Refusal.Unknown("这个账号");
        // A request that carries a password sets that and nothing else; any other fields in it are
        // ignored. Without one, "babyname" is renamed to its profile name and names outside
        // Editable are dropped silently, so that "id" does not make Edit refuse.
        if (call.Text("password") is { Length: > 0 } digest)
        {
            if (Store.Number($"select count(*) from known_devices where user_id = {user} and device_id = {call.Text("device_id")}") == 0)
                throw new Refusal(403, "请在登录过的设备上设置密码");
            // Each new password gets a fresh salt of 16 bytes. Seal puts it in front of the 32
            // derived bytes, so the blob has 48.
            Store.Run($"update users set password = {Seal(digest, RandomNumberGenerator.GetBytes(16))} where id = {user}");
        }
        else
            Edit(user, call.Fields.Select(field => field.Name == "babyname" ? ("baby_name", field.Text) : field)
                .Where(field => Editable.ContainsKey(field.Item1)));
        // The account is sent as a string that itself holds JSON, so the app has to parse twice.
        return new Answer(200, "", JsonValue.Create(Info(user).ToJsonString()));
    }

    private Answer CheckPassword(Call call)
    {
        var (user, digest) = (call.Need("id"), call.Need("password"));
        // An unknown account and one without a password both give an empty list, and so the same
        // answer as a wrong password.
        var kept = Store.List($"select password from users where id = {user} and password is not null", row => row.GetFieldValue<byte[]>(0));
        // The salt is read back from the first 16 bytes of the seal. Changing its length or the
        // derivation in Seal would lock out the passwords already stored.
        return kept is [var seal] && CryptographicOperations.FixedTimeEquals(seal, Seal(digest, seal[..16]))
            ? Answer.Done : new Answer(301, "您的账户或密码错误，重新输入试试吧！");
    }

    /// <summary>What an app sends in place of a password opens the account just as well, so it is kept like one.</summary>
    private static byte[] Seal(string digest, byte[] salt) =>
        [.. salt, .. Rfc2898DeriveBytes.Pbkdf2(digest, salt, 100_000, HashAlgorithmName.SHA256, 32)];

    private string NewToken(string user)
    {
        // The 64 hex digits leave the school here once; the table keeps their hash, so a lost
        // token can be replaced but not read back. Earlier tokens of the account stay valid.
        var token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));
        Store.Run($"insert into tokens values ({Hash(token)}, {user})");
        return token;
    }

    /// <summary>
    /// Unsalted, because Identify has to find the row by computing the same hash again.
    /// </summary>
    private static byte[] Hash(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));

    /// <summary>
    /// Compares in a time that does not depend on where the texts differ, though unequal lengths
    /// return at once. Case counts, which is why Delete lowers what it was given.
    /// </summary>
    private static bool Same(string given, string expected) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(given), Encoding.UTF8.GetBytes(expected));
}
