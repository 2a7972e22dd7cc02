using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>
/// Logging in with what a parent has elsewhere. The school believes only what a checker among its options confirms, and
/// remembers that for a while: the registration that follows names the identity, but cannot prove it again.
/// </summary>
sealed class SignIns(SchoolServer school) : Area(school)
{
    /// <summary>The fields of the profile in which the identities are kept.</summary>
    public const string WeChat = "unionid", Huawei = "hw_unionid";

    private const int ProofLife = 1800;
    private const int LongestNickname = 40;

    private static readonly Answer Unconfirmed = new(301, "这里不能这样登录，请用手机号码和验证码登录");

    public override FormattableString[] Tables =>
    [
        $"""
        create table confirmed_identities (kind text not null, identity text not null, device_id text not null,
            until integer not null, primary key (kind, identity, device_id)) without rowid
        """,
    ];

    private Accounts Accounts => School.Area<Accounts>();
    private Logins Logins => School.Area<Logins>();
    private Profiles Profiles => School.Area<Profiles>();

    public override void Open(Doors doors)
    {
        doors.Api.Post("/login/index/wechat_check", Who.Anyone, call => Check(WeChat, WeChatUser(call), call));
        doors.Api.Post("/login/index/wechat_register", Who.Anyone, call => Register(WeChat, call));
        doors.Api.Post("/login/index/huawei_check", Who.Anyone, call => Check(Huawei, HuaweiUser(call), call));
        doors.Api.Post("/login/index/huawei_register", Who.Anyone, call => Register(Huawei, call));
        doors.Api.Post("/login/index/onekeylogin", Who.Anyone, LogInByCarrier);
    }

    private string? WeChatUser(Call call)
    {
        if (call.Text("unionidcode") is { Length: > 0 } scan)
            return School.Options.WhoScanned?.Invoke(scan);
        return School.Options.ConfirmWeChat?.Invoke(call.Text("openid"), call.Text("unionid")) == true ? call.Text("unionid") : null;
    }

    private string? HuaweiUser(Call call) =>
        School.Options.ConfirmHuawei?.Invoke(call.Text("unionid")) == true ? call.Text("unionid") : null;

    private Answer LogInByCarrier(Call call) =>
        School.Options.PhoneOfToken?.Invoke(call.Text("token"), call.Text("appkey")) is { Length: > 0 } phone
            ? Logins.Enter(phone, call) : Unconfirmed;

    private Answer Check(string kind, string? identity, Call call)
    {
        if (string.IsNullOrEmpty(identity))
            return Unconfirmed;
        if (Profiles.Holder(kind, identity) is { } known)
            return Logins.Welcome(known, "登录", call);
        DropExpired("confirmed_identities", ProofLife);
        Store.Run($"""
            insert or replace into confirmed_identities values ({kind}, {identity}, {call.Need("device_id")}, {Now + ProofLife})
            """);
        return new Answer(200, "注册", new JsonObject { ["unionid"] = identity });
    }

    private Answer Register(string kind, Call call)
    {
        var (identity, phone) = (call.Need("unionid"), call.Text("mobile"));
        if (!IsConfirmed(kind, identity, call.Text("device_id")))
            return Unconfirmed;
        // the answer to an earlier try may have been lost
        if (Profiles.Holder(kind, identity) is { } known)
            return Logins.Welcome(known, "登录", call);
        if (phone != "" && TakePhone(kind, phone, call.Text("code")) is { } refusal)
            return refusal;

        var anonymous = call.Text("user_id");
        var user = Accounts.Exists(anonymous) && !Accounts.IsSignedUp(anonymous) ? anonymous : Logins.SignUp(call);
        Profiles.Set(user, kind, identity);
        if (call.Text("nickname") is { Length: > 0 and <= LongestNickname } nickname)
            Profiles.Set(user, "nickname", nickname);
        if (phone != "")
            Accounts.SetPhone(user, phone);
        return Logins.Welcome(user, "注册", call);
    }

    private bool IsConfirmed(string kind, string identity, string device) => Store.Has($"""
        select 1 from confirmed_identities where kind = {kind} and identity = {identity} and device_id = {device} and until >= {Now}
        """);

    /// <summary>Spends the code of a free number, or says why not. That of a taken one stays good, for logging in with it.</summary>
    private Answer? TakePhone(string kind, string phone, string code)
    {
        if (!Logins.Fits(phone, code))
            return Logins.WrongCode;
        var owner = Accounts.OfPhone(phone);
        if (owner != null && Profiles.Get(owner, kind) != "")
            return new Answer(304, "这个手机号已经绑定了别的账号");
        if (owner != null || SampleChildren.Owns(phone))
            return new Answer(300, "这个手机号已经有账号了");
        Logins.Spend(phone, code);
        return null;
    }
}
