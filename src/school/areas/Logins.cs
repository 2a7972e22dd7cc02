using System.Security.Cryptography;
using System.Text.RegularExpressions;

namespace School.Areas;

/// <summary>How a child gets an account: without a name at first, later by a phone number and a code sent to it.</summary>
sealed partial class Logins(SchoolServer school) : Area(school)
{
    private const int CodeLife = 600;
    private const int CodeTries = 5;

    public override FormattableString[] Tables =>
    [
        $"create table phone_codes (phone text primary key, code text not null, until integer not null, tries integer not null) without rowid",
        $"create table activations (device_id text primary key, market text not null, at integer not null) without rowid",
    ];

    public override void Open(Doors doors)
    {
        doors.Api.Post("/login/index/mobilevalidate", Who.Anyone, SendCode);
        doors.Api.Post("/login/index/mobilelogin", Who.Anyone, LogIn);
        doors.Api.Post("/login/index/deviceActivate", Who.Anyone, Activate);
    }

    [GeneratedRegex(@"\A1[0-9]{10}\z")]
    private static partial Regex PhoneNumber();

    /// <summary>
    /// A code is good for ten minutes and a few tries. Asking again in that time sends the same one,
    /// so that nobody gets more tries by asking more often.
    /// </summary>
    private Answer SendCode(Call call)
    {
        var phone = call.Need("mobile");
        if (!PhoneNumber().IsMatch(phone))
            return new Answer(301, "请输入正确的手机号码");
        var now = School.Clock.Seconds;
        Store.Run($"delete from phone_codes where until < {now}");
        var code = RandomNumberGenerator.GetString("0123456789", 6);
        Store.Run($"insert or ignore into phone_codes values ({phone}, {code}, {now + CodeLife}, {0})");
        if (Store.Number($"select tries from phone_codes where phone = {phone}") >= CodeTries)
            return new Answer(301, "验证码输错太多次了，请十分钟后再试");
        School.Options.Log($"Code for the phone number ending in {phone[^4..]}: {Store.Text($"select code from phone_codes where phone = {phone}")}");
        return Answer.Done;
    }

    private Answer LogIn(Call call)
    {
        var accounts = School.Area<Accounts>();
        var phone = call.Text("mobile");
        if (phone == "")
            return Welcome(SignUp(call), "注册", call);
        if (!Spend(phone, call.Text("code")))
            return new Answer(301, "验证码不正确或已失效");
        if (accounts.OfPhone(phone) is { } known)
            return Welcome(known, "登录", call);
        var anonymous = call.Text("user_id");
        var user = accounts.Exists(anonymous) && accounts.PhoneOf(anonymous) == null ? anonymous : SignUp(call);
        accounts.SetPhone(user, phone);
        return Welcome(user, "注册", call);
    }

    private bool Spend(string phone, string code)
    {
        Store.Run($"update phone_codes set tries = tries + 1 where phone = {phone}");
        return Store.Run($"""
            delete from phone_codes
            where phone = {phone} and code = {code} and tries <= {CodeTries} and until >= {School.Clock.Seconds}
            """) > 0;
    }

    private string SignUp(Call call)
    {
        var accounts = School.Area<Accounts>();
        var user = accounts.Create();
        foreach (var (field, sent) in new[] { ("invite_code", "invite"), ("app_v", "app_v"), ("market", "market"), ("channel", "market") })
            if (call.Text(sent) is { Length: > 0 and <= 40 } value)
                accounts.Set(user, field, value);
        return user;
    }

    private Answer Welcome(string user, string message, Call call)
    {
        var accounts = School.Area<Accounts>();
        var record = accounts.Info(user);
        record["first_stage"] = (string)record["first_true_stage"]!;
        record["password"] = accounts.HasPassword(user) ? "set" : "";
        record["token"] = accounts.Admit(user, call);
        return new Answer(200, message, record);
    }

    private Answer Activate(Call call)
    {
        Store.Run($"insert or ignore into activations values ({call.Text("device_id")}, {call.Text("market")}, {School.Clock.Seconds})");
        return Answer.Done;
    }
}
