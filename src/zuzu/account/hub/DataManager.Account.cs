using System.Globalization;

namespace Zuzu;

/// <content>Takes over what the server knows of the user, and tells it what has changed.</content>
public partial class DataManager
{
    /// <summary>A day of birth that is further away than this is a mistake.</summary>
    private const double SecondsOfLife = 150 * 365.25 * 86400;

    /// <summary>Takes over the answer to a login; from now on the user counts as registered, here and on the disk.</summary>
    /// <param name="logintype">0 for a login, 1 for a registration.</param>
    public void SaveUserData(JsonData data, int logintype)
    {
        var user = Global.userInfo;
        user.UID = data.Text("id");
        user.IsRegister = true;
        user.Sex = SexOf(data);
        user.ParkourToken = data.Text("token");
        user.Name = data.Text("baby_name");
        user.Nickname = data.Text("nickname");
        user.UserIcon = data.Text("user_icon_image");
        user.StudyStage = data.Text("study_stage");
        SaveAccount(data);
        user.FirstStudyStage = data.Text("first_stage");
        PreferencesFactory.Save();

        if (logintype is 0 or 1)
        {
            ToolKit.UM_Event(logintype == 0 ? "__login" : "__register", new Dictionary<string, string> { ["userid"] = user.UID });
            ZuzuApp.Settings.Analytics?.SignIn(user.UID);
        }
    }

    /// <summary>Takes over the user's record.</summary>
    public void SaveUserInfo(JsonData? userinfo)
    {
        if (userinfo is not { } data)
            return;
        SaveProfile(data);
        SaveAccount(data);
        var user = Global.userInfo;
        user.service_openid = data.Text("service_openid");
        if (data.Get("zqx") != null)
            user.UserZqx = data.Int("zqx");
        SaveStudied(data);
        SaveStages(data);
    }

    /// <summary>Takes over which lessons the user's record counts as studied.</summary>
    public static void SaveStudied(JsonData userinfo)
    {
        Global.userInfo.report_create = userinfo.Text("report_create");
        Global.userInfo.exercise_read = userinfo.Text("exercise_read");
    }

    /// <summary>Tells the server one thing about the account.</summary>
    /// <param name="call">Called when the server has taken it.</param>
    public void Save2SUserData(string key, string value, Action? call = null)
    {
        if (Global.userInfo.UID != "")
            SaveUserMulti_Data(new() { [key] = value }, call);
    }

    /// <inheritdoc cref="Save2SUserData"/>
    public void SaveUserMulti_Data(Dictionary<string, object> parames, Action? call = null, Action? failed = null, bool showTip = false) =>
        Run(ToolKit.SimplePostHttp(Http.newuserinfo, parames, request => (request.Succeeded ? call : failed)?.Invoke(), showTip));

    public void SetUserStagedata(string study_stage, Action? call = null) => Save2SUserData("study_stage", study_stage, call);

    public void SetUserTrueStagedata(string true_stage, Action? call = null) => Save2SUserData("true_stage", true_stage, call);

    public void SetUserfirstTrueStagedata(string true_stage, Action? call = null) => Save2SUserData("first_stage", true_stage, call);

    /// <summary>Tells the server which grade was chosen.</summary>
    public void Save2SUserStage(int stage) =>
        Run(ToolKit.PostHttp(Http.serverUrl2 + "/api/member/user_study_stage/", new() { ["study_stage"] = stage }));

    private static string SexOf(JsonData data) => data.Int("sex") == 1 ? "男" : "女";

    private static void SaveAccount(JsonData data)
    {
        var user = Global.userInfo;
        user.Phone = data.Text("phone");
        user.unionid = data.Text("unionid");
        user.hw_unionid = data.Text("hw_unionid");
        user.Invite = data.Text("invite_code");
        user.Create_Time = data.Text("create_time", "0");
        user.AppV = data.Text("app_v");
        user.Channel = data.Text("channel");
        if (data.Get("market") is { } market)
            user.MChannel = market.ToString();
    }

    private static void SaveProfile(JsonData data)
    {
        var user = Global.userInfo;
        user.Sex = SexOf(data);
        user.Name = data.Text("baby_name");
        user.Nickname = data.Text("nickname");
        user.UserIcon = data.Text("user_icon_image");
        user.WXImg = data.Text("img");
        user.School = data.Text("school");
        user.Province = data.Text("province");
        user.City = data.Text("city");
        user.District = data.Text("district");
        if (double.TryParse(data.Text("birthday", "0"), NumberStyles.Float, CultureInfo.InvariantCulture, out var birthday)
            && Math.Abs(birthday) < SecondsOfLife)
            user.BirthDay = birthday;
    }

    /// <summary>The server's grades; where it has none yet, it gets those that are known here.</summary>
    private void SaveStages(JsonData data)
    {
        var user = Global.userInfo;
        if (data.Text("first_true_stage") is { Length: > 0 } first)
            user.FirstStudyStage = first;
        else
            SendStages(("study_stage", user.StudyStage), ("true_stage", user.TrueStudyStage), ("first_true_stage", user.FirstStudyStage));
        if (user.StudyStage == "")
            user.StudyStage = data.Text("study_stage");
        user.FirstStage = data.Text("first_stage");
        user.TrueStudyStage = data.Text("true_stage");
    }

    private void SendStages(params (string Name, string Stage)[] stages)
    {
        var known = stages.Where(each => each.Stage != "").ToDictionary(each => each.Name, each => (object)each.Stage);
        if (known.Count > 0)
            SaveUserMulti_Data(known);
    }

    /// <summary>The lesson number that the current package gives for the account's invite code; 0 when it gives none.</summary>
    public int GetInviteConfigIndex()
    {
        var invite = Global.userInfo.Invite;
        var code = invite is "QA_D2K7XP" or "RRTTWW" or "PK_BBNNHH" ? invite : MainUserInfo.DefaultInvite;
        return HomeCourseDataManger.Instance.curr_lessons_info?.Int(code) ?? 0;
    }
}
