using Stage;

namespace Zuzu;

/// <summary>The catalogue of courses, the child's own, and how far it is in the current one. There is one for the whole run.</summary>
/// <remarks>A record of the server is kept as it came; a later reply replaces it.</remarks>
public partial class HomeCourseDataManger : SingleFramework<HomeCourseDataManger>, IChildsMemory
{
    private const string FirstVersionWithGuides = "3.00.18";

    private static readonly JsonData Nothing = JsonData.Parse("{}")!;

    public HomeCourseDataManger() => isSetDontDestoryOnLoad = true;

    /// <summary>Every course that there is.</summary>
    public JsonData? course_info { get; private set; }

    // the child's own courses: older packages, courses of a class, courses with a plan; null without any
    public JsonData? old_vip_info { get; private set; }
    public JsonData? new_vip_info { get; private set; }
    public JsonData? ai_vip_info { get; private set; }

    public JsonData? free_course { get; internal set; }
    public JsonData? user_info { get; private set; }

    /// <summary>The user's record has come in this run.</summary>
    public static bool UserIsKnown => Instance1?.user_info != null;

    /// <summary>The names of the courses of the sunflower family.</summary>
    public string sunflower_package { get; private set; } = "";

    public bool IsSunflowerType { get; private set; }

    /// <summary>What sort of customer the server takes the user for.</summary>
    public int user_type { get; internal set; } = -1;

    /// <summary>How courses are recommended, by their catalogue id.</summary>
    public Dictionary<string, JsonData> allcondition { get; } = [];

    // what else the home page has to tell, each as long as the server sends it
    public JsonData? Robo_Data { get; private set; }
    public JsonData? parkour_contest_session { get; private set; }
    public JsonData? game_stage_sale { get; private set; }
    public JsonData? small_red_flower { get; private set; }
    public JsonData? light_lessons_return { get; private set; }
    public JsonData? be_invite_info { get; private set; }
    public JsonData? activity_pop_up_info { get; private set; }
    public JsonData? excellent_file_voice_pop_up { get; internal set; }
    public int privilege_invite_amount_left { get; private set; }
    public int privilege_invite_amount_max { get; private set; }

    /// <summary>The user in the runner park.</summary>
    public JsonData? PKData { get; set; }

    /// <summary>Fetches what the home page shows; the callback runs once it is stored and a course is chosen.</summary>
    /// <param name="callback">Not called when the fetch fails: an error has been shown then.</param>
    /// <param name="isclear">Ask the server even if an answer is at hand.</param>
    public void get_home_course_show(Action? callback, bool isclear)
    {
        if (ToolKit.CompareAppV(FirstVersionWithGuides) == VersionsCompare.OldVersion)
            HomeVisits.Count = 1;
        DataManager.Instance.get_home_course_show(reply =>
        {
            Store(reply);
            callback?.Invoke();
        }, isclear);
    }

    /// <summary>
    /// Has what there is today asked for anew. The page is not covered meanwhile, the child stays in its course, and when no answer comes
    /// the last one counts.
    /// </summary>
    public void Renew(Action callback)
    {
        DataManager.Instance.home_course_data = null;
        DataManager.Instance.get_home_course_show(reply =>
        {
            Keep(reply);
            callback();
        }, isclear: false);
    }

    public void ForgetChild()
    {
        Keep(Nothing);
        newShares.Clear();
        PKData = null;
        user_type = -1;
    }

    /// <summary>Fetches the user's record. One that says nothing is no answer.</summary>
    public Routine get_UserInfo(Action callAction) =>
        Engine.Start(ToolKit.GetHttp($"{Http.serverUrl2}/api/users/{Global.userInfo.UID}/", ToolKit.AboutThisChild(request =>
        {
            if (!request.Succeeded || request.Data is not { Count: > 0 } user)
                return;
            user_info = user;
            DataManager.Instance.SaveUserInfo(user);
            callAction();
        }), showTip: true), this);

    /// <summary>Fetches how the user stands in the runner park.</summary>
    public void GetPKData()
    {
        var address = $"{Http.serverUrl2}/api/parkour/parkour_info/?user_id={Global.userInfo.UID}";
        Engine.Start(ToolKit.GetHttp(address, ToolKit.AboutThisChild(request =>
        {
            if (request.Status == 200)
                PKData = request.Data;
        }), showTip: true), this);
    }

    /// <summary>Raises when a reply for the home page lacks a record that pages will look into later, when nobody can ask again.</summary>
    public static void RequireWhole(JsonData reply)
    {
        _ = Filled(reply, "user_info") ?? throw new ReplyException("the reply knows no user");
        string[] classes = ["new_vip_info", "ai_vip_info"];
        var packages = classes.SelectMany(Listed).Select(static package => package["each_info"]);
        foreach (var lessons in Listed("course_info").Concat(packages).Select(static course => course["lessons_info"]).Concat(Listed("old_vip_info")))
            _ = lessons["zhangjie_info"];

        IEnumerable<JsonData> Listed(string key) => reply.Get(key)?.Items ?? [];
    }

    /// <summary>Takes over a reply for the home page.</summary>
    private void Store(JsonData reply)
    {
        Keep(reply);
        if (DataManager.Instance.HomePageIsOld)
            DataManager.SaveStudied(user_info!); // of the child itself the device knows what parents have changed since
        else
        {
            DataManager.Instance.SaveUserInfo(user_info);
            newShares.Clear();
        }
        if (Filled(reply, "learn_pace_setting") is { } limits)
            StorePace(limits[0]);
        if (reply.Get("current_time") is { } time && !DataManager.Instance.HomePageIsOld)
            NetTimeManager.Instance.SetTime(time.ToString());
        if (Global.MianPageInitCount == 1 || Global.userInfo.CurrentClassId == -1)
            AutoCalcDefaultClassInfo();
        user_type = reply.Int("user_type");
    }

    private void Keep(JsonData reply)
    {
        course_info = reply.Get("course_info");
        old_vip_info = Filled(reply, "old_vip_info");
        new_vip_info = Filled(reply, "new_vip_info");
        ai_vip_info = Filled(reply, "ai_vip_info");
        free_course = Filled(reply, "free_course");
        user_info = Filled(reply, "user_info");
        sunflower_package = reply.Text("sunflower_package");
        StoreRecommendations(Filled(reply, "buy_recommend"));
        StoreNews(reply);
    }

    private static void StorePace(JsonData limits) => DataManager.Instance.SaveLearnPaceData(new UserLearnPaceSetting
    {
        Grade = limits.Int("grade"),
        WeekMaxLesson = limits.Int("week_max_lesson"),
        DayMaxLesson = limits.Int("day_max_lesson"),
    });

    private void StoreRecommendations(JsonData? courses)
    {
        allcondition.Clear();
        foreach (var course in courses?.Items ?? [])
            allcondition.TryAdd(course.Text("neweachcourse"), course);
    }

    private void StoreNews(JsonData reply)
    {
        Robo_Data = reply.Get("divazav_popup2");
        parkour_contest_session = reply.Get("parkour_contest_session");
        game_stage_sale = reply.Get("game_stage_sale");
        small_red_flower = reply.Get("small_red_flower");
        excellent_file_voice_pop_up = reply.Get("excellent_file_voice_pop_up");
        light_lessons_return = reply.Get("light_lessons_return");
        activity_pop_up_info = Filled(reply, "activity_pop_up_info");
        be_invite_info = reply.Get("be_invite_info") is { } invitation && invitation.Get("id") != null ? invitation : null;
        privilege_invite_amount_left = reply.Int("privilege_invite_amount_left");
        if (reply.Get("privilege_invite_amount_left") != null)
            privilege_invite_amount_max = reply["privilege_activity_invite_setting"].Int("invite_max_amount");
    }

    /// <summary>A member that holds something: the server sends an empty text or list for none.</summary>
    private static JsonData? Filled(JsonData reply, string key) => reply.Get(key) is { Count: > 0 } value ? value : null;
}
