using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>The ways to log in to an account: a phone and a WeChat. Each leads to one account, and the last one stays.</summary>
sealed class Bindings(SchoolServer school) : Area(school)
{
    private const int LongestNickname = 40;

    private static readonly Answer LastWay = new(301, "这是唯一的登录方式，不能解除绑定");

    private Accounts Accounts => School.Area<Accounts>();
    private Profiles Profiles => School.Area<Profiles>();

    public override void Open(Doors doors)
    {
        doors.Api.Post("/user/index/mobileunbind", Who.Child, UnbindPhone);
        doors.Api.Post("/api/wx_user_binding/", Who.Child, BindWeChat);
        doors.Api.Post("/user/index/wechatunbind", Who.Child, UnbindWeChat);
    }

    /// <summary>Gives the account that a login names a phone. Only who has the code learns whether the number is taken.</summary>
    public Answer BindPhone(Call call)
    {
        var (user, phone) = (call.Need("id"), call.Need("mobile"));
        if (!Accounts.Knows(user, call.Device))
            throw new Refusal(403, "请在登录过的设备上绑定手机");
        if (!School.Area<Logins>().Spend(phone, call.Text("code")))
            return Logins.WrongCode;
        if (Accounts.PhoneOf(user) is { } own)
            return own == phone ? Answer.Done : new Answer(301, "请先解除原来手机号的绑定");
        if (Accounts.OfPhone(phone) != null || SampleChildren.Owns(phone))
            return new Answer(301, "这个手机号已经绑定了别的账号");
        Accounts.SetPhone(user, phone);
        return Answer.Done;
    }

    private Answer UnbindPhone(Call call)
    {
        if (Accounts.PhoneOf(call.User) is not { } phone || phone != call.Text("mobile"))
            return new Answer(301, "账号没有绑定这个手机号");
        if (Accounts.WaysIn(call.User) == 1)
            return LastWay;
        if (!School.Area<Logins>().Spend(phone, call.Text("code")))
            return Logins.WrongCode;
        Accounts.SetPhone(call.User, null);
        return Answer.Done;
    }

    /// <summary>The reply's data is JSON inside a text.</summary>
    private Answer BindWeChat(Call call)
    {
        var (unionid, nickname) = (call.Need("unionid"), call.Text("nickname"));
        if (School.Options.ConfirmWeChat?.Invoke(call.Text("openid"), unionid) != true)
            return new Answer(301, "这里不能确认微信身份，请绑定手机");
        if (nickname.Length > LongestNickname)
            throw Refusal.Malformed("昵称太长了");
        if (Profiles.Holder("unionid", unionid) is { } holder && holder != call.User)
            return new Answer(301, "这个微信已经绑定了别的账号");
        SetWeChat(call.User, unionid, nickname);
        var identity = new JsonObject { ["unionid"] = unionid, ["nickname"] = nickname };
        return new Answer(200, "", JsonValue.Create(identity.ToJsonString()));
    }

    private Answer UnbindWeChat(Call call)
    {
        if (Accounts.PhoneOf(call.User) == null && Profiles.Get(call.User, SignIns.Huawei) == "")
            return LastWay;
        SetWeChat(call.User, "", "");
        return Answer.Done;
    }

    private void SetWeChat(string user, string unionid, string nickname)
    {
        Profiles.Set(user, "unionid", unionid);
        Profiles.Set(user, "nickname", nickname);
    }
}
