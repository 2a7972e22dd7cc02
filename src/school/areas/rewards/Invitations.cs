using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>A child gives another child of this school a course: three a month, and nobody is invited twice.</summary>
sealed class Invitations(SchoolServer school) : Area(school)
{
    private const int EachMonth = 3;
    private const int GiftCourse = 702;

    private static readonly Answer Stranger = new(301, "这个手机号还没有在这台电脑上登录过");

    public override FormattableString[] Tables =>
    [
        $"""
        create table invitations (id integer primary key, inviter text references users on delete set null,
            guest text not null unique references users on delete cascade, at integer not null,
            accepted integer not null default 0)
        """,
    ];

    private Accounts Accounts => School.Area<Accounts>();

    private Course Gift => School.Courses.Find(GiftCourse) ?? throw Refusal.Unknown("这门课程");

    public override void Open(Doors doors)
    {
        doors.Pages.Get("/data/invitations", Who.Named, call => new JsonObject
        {
            ["left"] = Left(call.User),
            ["phone"] = Accounts.PhoneOf(call.User) ?? "",
            ["course"] = (string)Gift.Info["name"]!,
        });
        doors.Pages.Post("/data/invitations", Who.Named, call =>
            OfPhone(call.Text("friend")) is { } guest ? Invite(call.User, guest) : Stranger);
        doors.Pages.Post("/data/invitation/accept", Who.Named, call => Accept(call.User));
        doors.Pages.Post("/data/invitation/code", Who.Anyone, School.Area<Logins>().SendCode);
        doors.Pages.Post("/data/invitation/claim", Who.Anyone, Claim);
    }

    /// <summary>The home page speaks of chances only to a child who has signed up, and has somebody to invite.</summary>
    public override void AddToHome(string user, JsonObject home)
    {
        var hasFriends = Accounts.IsSignedUp(user) && Store.Has($"""
            select 1 from users where id != {user} and phone is not null and id not in (select guest from invitations)
            """);
        home["privilege_invite_amount_left"] = hasFriends ? Left(user) : 0;
        home["privilege_activity_invite_setting"] = new JsonObject { ["invite_max_amount"] = EachMonth };
        if (Received(user) is { } invitation)
            home["be_invite_info"] = invitation;
    }

    public Answer Invite(string inviter, string guest)
    {
        if (guest == inviter)
            return new Answer(301, "不能邀请自己哦");
        if (IsInvited(guest))
            return new Answer(301, "这位小朋友已经被邀请过啦");
        if (Left(inviter) == 0)
            return new Answer(301, "这个月的邀请机会用完啦");
        Store.Run($"insert into invitations (inviter, guest, at) values ({inviter}, {guest}, {Now})");
        return new JsonObject { ["left"] = Left(inviter) };
    }

    private bool IsInvited(string guest) => Store.Has($"select 1 from invitations where guest = {guest}");

    private string? OfPhone(string phone) => Accounts.OfPhone(phone) ?? School.Area<SampleChildren>().Make(phone);

    private long Left(string user)
    {
        var today = School.Clock.Now;
        var month = new DateTimeOffset(today.Year, today.Month, 1, 0, 0, 0, today.Offset).ToUnixTimeSeconds();
        return Math.Max(0, EachMonth - Store.Number($"select count(*) from invitations where inviter = {user} and at >= {month}"));
    }

    private Answer Accept(string guest)
    {
        if (Store.Run($"update invitations set accepted = 1 where guest = {guest}") == 0)
            return new Answer(301, "还没有收到邀请");
        School.Area<Home>().Give(guest, Gift);
        return new JsonObject { ["course"] = Gift.Id, ["name"] = (string)Gift.Info["name"]! };
    }

    /// <summary>Whoever comes by the code of a card proves a phone number, and is invited by the card's owner.</summary>
    private Answer Claim(Call call)
    {
        var (inviter, phone) = (call.Text("inviteUserId"), call.Text("mobile"));
        if (!Accounts.Exists(inviter))
            return new Answer(301, "这份邀请已经失效了");
        if (!School.Area<Logins>().Spend(phone, call.Text("code")))
            return Logins.WrongCode;
        if (OfPhone(phone) is not { } guest)
            return Stranger;
        var isWaiting = guest != inviter && Store.Has($"select 1 from invitations where guest = {guest} and not accepted");
        return !isWaiting && Invite(inviter, guest) is { Code: not 200 } refusal ? refusal : Accept(guest);
    }

    /// <summary>Ids are secrets, so the inviter goes by the invitation's number and a part of its phone number.</summary>
    private JsonObject? Received(string guest) => Store.List(
        $"""
        select invitations.id, accepted, ifnull(phone, '') from invitations left join users on users.id = inviter
        where guest = {guest}
        """,
        static row => (Number: row.GetInt64(0), IsAccepted: row.GetBoolean(1), Phone: row.GetString(2))) is [var invitation]
        ? new JsonObject
        {
            ["id"] = invitation.Number,
            ["is_received_lesson"] = invitation.IsAccepted,
            ["user"] = new JsonObject { ["id"] = invitation.Number, ["phone"] = Masked(invitation.Phone) },
            ["received_ai_lesson"] = new JsonObject
            {
                ["id"] = Gift.Entry["ai_lessons"]?["id"]?.DeepClone(),
                ["name"] = (string)Gift.Info["name"]!,
            },
            ["received_neweachcourse"] = new JsonObject { ["newlessons"] = Gift.Id },
        }
        : null;

    private static string Masked(string phone) => phone.Length < 7 ? "" : $"{phone[..3]}****{phone[^4..]}";
}
