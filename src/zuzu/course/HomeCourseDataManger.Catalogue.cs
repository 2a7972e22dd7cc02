namespace Zuzu;

/// <content>Questions about the courses that there are and those that the child has.</content>
public partial class HomeCourseDataManger
{
    private const string Grade1 = "一年级";
    private const string Grade2 = "二年级";
    private const string Preschool = "幼升小";

    public bool haveClass => old_vip_info != null || new_vip_info != null || ai_vip_info != null;
    public bool haveOldClass => old_vip_info != null;

    private IEnumerable<JsonData> Catalogue => course_info?.Items ?? [];
    private IEnumerable<JsonData> OldPackages => old_vip_info?.Items ?? [];
    private IEnumerable<JsonData> SystemPackages => new_vip_info?.Items ?? [];
    private IEnumerable<JsonData> AiPackages => ai_vip_info?.Items ?? [];

    public JsonData? Get_old_vip_info() => old_vip_info;
    public JsonData? Get_new_vip_info() => new_vip_info;
    public JsonData? Get_ai_vip_info() => ai_vip_info;

    public bool IsShowRoboGame() => Robo_Data?.Text("is_show") == "True";

    /// <summary>The next contest in the runner park, once it is announced.</summary>
    public JsonData? GetParkourGame() =>
        parkour_contest_session?.Items.FirstOrDefault() is { } contest && contest.Text("is_release") == "True" ? contest : null;

    /// <summary>The user takes part in an activity.</summary>
    public bool HaveActivityId(string akey, string id) =>
        user_info?.Get("participate_activity")?.Get(akey)?.Items.Any(each => each.ToString() == id) == true;

    /// <summary>
    /// The account was deleted: it is registered, and its record says that nothing is bound to it any more. A phone that was bound
    /// since the record came is known here.
    /// </summary>
    public bool IsDelUser()
    {
        string[] bindings =
            ["op_openid", "nimbo_openid", "mp_openid", "hw_openid", "hw_unionid", "appid", "service_openid", "unionid", "phone"];
        return Global.userInfo is { IsRegister: true, HavePhone: false } && user_info is { } user && user.Keys.Intersect(bindings).Any()
            && bindings.All(binding => user.Text(binding) == "");
    }

    public string GetPKName(string stage_index) =>
        PKData?.Get("game_stage")?.Items.FirstOrDefault(stage => stage.Text("game_stage_index") == stage_index)?.Text("name")
        ?? "数据未加载";

    /// <summary>The user has a stage of the runner park.</summary>
    public bool HavePKLevel(string stage_index) =>
        PKData?.Get("parkour_user") is { } user && user.Get("id") != null
        && user.Get("stages")?.Items.Any(stage => stage.ToString() == stage_index) == true;

    public JsonData? GetCourse_info_ByOldVip(string OldVip) =>
        Catalogue.FirstOrDefault(course => course.Get("lessons_info")?.Text("package_name") == OldVip);

    public int GetOldVipCourseId(string vip) => GetCourse_info_ByOldVip(vip)?.Int("id") ?? 0;

    public JsonData? GetRecommendClassInfoByAIId(string id) =>
        Catalogue.FirstOrDefault(course => course.Get("ai_lessons")?.Text("id") == id);

    public JsonData? GetOldClassData(string package_name) =>
        OldPackages.FirstOrDefault(package => package.Text("package_name") == package_name);

    /// <summary>The teacher of an older package, as the id of a WeChat contact.</summary>
    public string GetWechatBy_Package_Name(string vip) => GetOldClassData(vip)?.Text("wechatcfg_id") ?? "";

    public string GetWechatByEachId(int eachId) =>
        Catalogue.FirstOrDefault(course => course.Int("id") == eachId && course.Text("package_name") != "") is { } course
            ? GetWechatBy_Package_Name(course.Text("package_name"))
            : "";

    public int GetClassTypeByEachId(string eachId) => Catalogue.FirstOrDefault(course => course.Text("id") == eachId) switch
    {
        null => 0,
        { } course when course.Text("package_name") != "" => CourseType.OldPackage,
        { } course => course.Int("type"),
    };

    /// <summary>The second package of a planned course, unless the first one has a plan under way.</summary>
    public JsonData? HaveItemCourse(string leid)
    {
        var packages = AiPackages.Where(package => package.Text("course") == leid).ToList();
        var isPlanned = packages.Exists(static package => package.Int("type") == CourseType.Planned
            && ScheduleOf(package) is { } plan && plan.Text("is_active") == "True" && WeeksOf(package).Any());
        return isPlanned ? null : packages.Find(static package => package.Int("type") == CourseType.PlannedAgain);
    }

    /// <summary>That of the current course.</summary>
    public JsonData? SecondPackage => curr_class_info is { } own ? HaveItemCourse(own.Text("course")) : null;

    public string GetLClassName(string lid) =>
        (AiPackages.FirstOrDefault(package => package.Text("course") == lid)
            ?? SystemPackages.FirstOrDefault(package => LessonsOf(package).Text("id") == lid)) is { } found
            ? LessonsOf(found).Text("name")
            : "";

    public bool IsSunflower(string packname) => IsSunflowerType = packname != "" && sunflower_package.Contains(packname);

    /// <summary>The course is the main one of its grade, and the child is in that grade.</summary>
    public bool Is_grade_main_course(string id, string price) =>
        allcondition.TryGetValue(id, out var course) && course.Text("grade_main_course") == "1" && price switch
        {
            "27" => Global.userInfo.TrueStudyStage is "中班" or "大班",
            "1" => Global.userInfo.TrueStudyStage == Grade1,
            "44" => Global.userInfo.TrueStudyStage == Grade2,
            _ => true,
        };

    /// <summary>The current course is of the newer style.</summary>
    public bool IsNewClass() => curr_class_type is not (CourseType.OldPackage or CourseType.Free)
        && (curr_class_isbuy ? curr_class_info?.Get("each_info") : curr_class_info)?.Text("version_min") is { Length: > 0 };

    /// <summary>The courses of a stage; of the child's own if none is named.</summary>
    public List<JsonData> GetRecommendClassInfo(string stage)
    {
        if (stage == "")
            stage = Global.userInfo.TrueStudyStage is Grade1 or Grade2 ? Global.userInfo.TrueStudyStage : Preschool;
        return [.. Catalogue.Where(course => course.Text("stage") == stage)];
    }

    /// <summary>Courses of a class that the child could have as well.</summary>
    public List<JsonData> Get_new_class_infos() =>
        [.. ByStage.Where(course => course.Text("package_name") == "" && course.Int("type") == CourseType.Class
            && !Has(SystemPackages, course) && !Has(AiPackages, course))];

    /// <summary>Older courses that the child could have as well.</summary>
    public List<JsonData> Get_old_class_infos() =>
        [.. ByStage.Where(course => course.Text("package_name") is { Length: > 0 } name
            && (course.Int("type") == CourseType.Planned || (GetOldClassData(name) == null && !Has(AiPackages, course))))];

    /// <summary>Planned courses on offer that the child does not have.</summary>
    public List<JsonData> Get_ai_class_infos() =>
        [.. Catalogue.Where(course => course.Int("type") == CourseType.Planned && course.Text("state") == "开售中"
            && course.Get("ai_lessons")?.Text("operate_type") != "1"
            && !AiPackages.Any(package => package.Text("course") == course.Text("newlessons_id")))];

    private IEnumerable<JsonData> ByStage => new[] { Preschool, Grade1, Grade2 }.SelectMany(GetRecommendClassInfo);

    private static bool Has(IEnumerable<JsonData> packages, JsonData course) =>
        packages.Any(package => package.Text("each") == course.Text("id"));

    private static JsonData LessonsOf(JsonData package) => package["each_info"]["lessons_info"];
}
