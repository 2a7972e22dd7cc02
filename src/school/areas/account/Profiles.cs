using System.Globalization;
using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>What parents have told about a child, and the account as the app keeps it.</summary>
sealed class Profiles(SchoolServer school) : Area(school)
{
    /// <summary>What an app may write, with the longest text for each.</summary>
    private static readonly Dictionary<string, int> Editable = new()
    {
        ["sex"] = 1, ["birthday"] = 24, ["baby_name"] = 40, ["nickname"] = 40, ["user_icon_image"] = 200,
        ["province"] = 40, ["city"] = 40, ["district"] = 40, ["school"] = 80,
        ["study_stage"] = 10, ["true_stage"] = 10, ["first_stage"] = 10, ["first_true_stage"] = 10,
    };

    private static readonly string[] Shown =
    [
        .. Editable.Keys, "invite_code", "app_v", "channel", "market", "img", "unionid", "service_openid",
        "op_openid", "nimbo_openid", "mp_openid", "hw_openid", "hw_unionid", "appid",
    ];

    /// <summary>The grades that can be chosen; the app counts them from -1.</summary>
    public static readonly string[] Grades = ["中班", "大班", "一年级", "二年级", "三年级", "四年级", "五年级", "六年级"];

    public override FormattableString[] Tables =>
    [
        $"""
        create table profile (user_id text not null references users on delete cascade, field text not null,
            value text not null, primary key (user_id, field)) without rowid
        """,
        // the park once kept for itself whether it is a boy or a girl
        $"insert or ignore into profile select user_id, 'sex', sex from runners where sex is not null",
        $"alter table runners drop column sex",
    ];

    public override void Open(Doors doors)
    {
        doors.Api.Get("/api/users/{user_id}", Who.Child, call => Info(call.User));
        doors.Api.Post("/api/users/{user_id}", Who.Child, Edit);
        doors.Api.Post("/api/member/user_study_stage/", Who.Child, ChooseGrade);
        doors.Account.Post("/user/index/edit", Who.Anyone, EditById);
    }

    public void Set(string user, string field, string value) => Store.Run($"""
        insert into profile values ({user}, {field}, {value}) on conflict do update set value = excluded.value
        """);

    public string Get(string user, string field) =>
        Store.Text($"select value from profile where user_id = {user} and field = {field}") ?? "";

    /// <summary>The account that has a value which only one may have.</summary>
    public string? Holder(string field, string value) =>
        Store.Text($"select user_id from profile where field = {field} and value = {value}");

    /// <summary>
    /// A child as others see it. Neither name nor face is empty, and neither gives the child's id away. Whoever has chosen no face is
    /// shown as a boy (1) or a girl (0, and -1 for not told).
    /// </summary>
    public (string Name, int Sex, string Avatar) ForOthers(string user)
    {
        var (name, sex, face) = (Get(user, "baby_name"), Get(user, "sex"), Get(user, "user_icon_image"));
        var avatar = face.StartsWith('/') ? School.Area<Uploads>().FaceForOthers(user, face) : face;
        return (name == "" ? "小学童" : name, sex switch { "1" => 1, "0" => 0, _ => -1 }, string.IsNullOrEmpty(avatar) ? "-1" : avatar);
    }

    public JsonObject Info(string user)
    {
        var known = Store
            .List($"select field, value from profile where user_id = {user}", row => (row.GetString(0), row.GetString(1)))
            .ToDictionary();
        var info = new JsonObject { ["id"] = user };
        foreach (var field in Shown)
            info[field] = known.GetValueOrDefault(field, "");
        if (!known.ContainsKey("birthday"))
            info["birthday"] = $"{School.Area<SampleChildren>().BirthdayOf(user, known.GetValueOrDefault("true_stage", ""))}";
        var (accounts, study) = (School.Area<Accounts>(), School.Area<Study>());
        info["phone"] = accounts.PhoneOf(user) ?? "";
        info["create_time"] = accounts.CreatedAt(user).ToString(CultureInfo.InvariantCulture);
        info["zqx"] = School.Area<Energy>().Balance(user).Coin;
        info["report_create"] = study.Reports(user);
        info["exercise_read"] = study.Exercises(user);
        info["participate_activity"] = new JsonObject { ["parkour_contest"] = School.Area<Contests>().Joined(user) };
        return info;
    }

    private Answer Edit(Call call)
    {
        foreach (var (name, text) in call.Fields.Where(field => field.Name != "user_id"))
            Change(call.User, name, text);
        return Answer.Done;
    }

    private Answer ChooseGrade(Call call)
    {
        var grade = call.Number("study_stage") + 1;
        if (grade < 0 || grade >= Grades.Length)
            throw Refusal.Malformed("没有这个年级");
        Set(call.User, "true_stage", Grades[grade]);
        return Answer.Done;
    }

    /// <summary>The account address knows a child by its id alone. The reply's data is JSON inside a text.</summary>
    private Answer EditById(Call call)
    {
        var user = call.Need("id");
        if (!School.Area<Accounts>().Exists(user))
            throw Refusal.Unknown("这个账号");
        if (call.Text("password") is { Length: > 0 } password)
            School.Area<Passwords>().Set(user, password, call.Device);
        foreach (var (name, text) in call.Fields)
        {
            var field = name == "babyname" ? "baby_name" : name;
            if (Editable.ContainsKey(field))
                Change(user, field, text);
        }
        return new Answer(200, "", JsonValue.Create(Info(user).ToJsonString()));
    }

    private void Change(string user, string field, string text)
    {
        if (!Editable.TryGetValue(field, out var longest) || text.Length > longest || !Fits(field, text))
            throw Refusal.Malformed($"“{field}”不能这样填写");
        // an app that has just been installed sends the grades that it does not know yet
        if (text == "" && field.EndsWith("stage", StringComparison.Ordinal))
            return;
        Set(user, field, text);
        if (field == "study_stage")
            Store.Run($"insert or ignore into profile values ({user}, 'first_stage', {text})");
    }

    private static bool Fits(string field, string text) => field switch
    {
        "sex" => text is "0" or "1",
        "birthday" => double.TryParse(text, CultureInfo.InvariantCulture, out var seconds) && double.IsFinite(seconds),
        // the number of a built-in face, or a path: other apps load that, and keep the picture under it
        "user_icon_image" => text.All(char.IsAsciiDigit) || (text[0] == '/' && !text.Contains("..") && !text.Contains('\\')),
        _ => !text.Any(char.IsControl),
    };
}
