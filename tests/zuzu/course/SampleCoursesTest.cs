using School;
using Tests.School;
using Zuzu;

namespace Tests.Zuzu.Course;

/// <summary>The school's sample children open each kind of course.</summary>
public sealed class SampleCoursesTest : SmallSchoolTest
{
    private const string Nowhere = "http://127.0.0.1:1";
    private const string HomePage = "/api/home_page/";
    private bool isOffline;

    protected override AppSettings Settings =>
        isOffline ? base.Settings with { Servers = new(Nowhere, Nowhere, Nowhere, Nowhere) } : base.Settings;

    private static HomeCourseDataManger Course => HomeCourseDataManger.Instance;

    [Theory]
    [InlineData("10000000001", 1, true)]
    [InlineData("10000000002", 0, true)]
    [InlineData("10000000003", -1, true)]
    [InlineData("10000000004", -3, true)]
    [InlineData("10000000005", 2, true)]
    [InlineData("10000000006", 3, false)]
    public async Task A_child_sees_the_lessons_of_its_course_and_how_far_it_is(string phone, int type, bool records)
    {
        Become(Child.Of(await LogIn(phone, device: DataManager.Instance.idfa)));
        Assert.True(Hear<bool>(done => Course.get_home_course_show(() => done(true), false)));
        Assert.Equal(type != 3, Course.haveClass);

        var package = type == 3 ? Course.free_course! : Packages().First(package => package.Int("type") == type);
        var known = false;
        Course.SetCurrClassInit(type, package, isbuy: type != 3, () => known = true);
        Settle();

        Assert.NotEmpty(Course.curr_lessons_WorldList);
        Assert.Equal(records, known);
        Assert.Equal(records, Course.curr_lessons_WorldList.All(Course.World_infos.ContainsKey));
        Assert.Equal(type == 3 ? 50 : Course.curr_lessons_info!.Int("id"), Global.userInfo.CurrentClassId);
        Assert.True(Course.IsTimeOpen(1));
    }

    [Fact]
    public async Task Without_a_network_a_child_sees_its_last_home_page_but_never_that_of_another()
    {
        Become(Child.Of(await LogIn("10000000004", device: DataManager.Instance.idfa)));
        Course.get_home_course_show(null, false);
        Settle();

        isOffline = true;
        StartApp();
        Course.get_home_course_show(null, false);
        Settle();
        Assert.Equal([-3], Packages().Select(package => package.Int("type")));

        StartApp();
        Global.userInfo.UID = "somebody else";
        Course.get_home_course_show(null, false);
        Settle();
        Assert.False(Course.haveClass);
    }

    [Fact]
    public async Task The_last_home_page_does_not_turn_the_clock_back()
    {
        await Join();
        Course.get_home_course_show(null, true);
        Settle();
        var nextWeek = NetTimeManager.Instance.UnixNow + 7 * 86400;
        NetTimeManager.Instance.SetTime($"{nextWeek}");
        School.Faults[HomePage] = new Fault { Status = 500 };

        Assert.True(Hear<bool>(done => Course.get_home_course_show(() => done(true), true)));

        Assert.True(NetTimeManager.Instance.UnixNow >= nextWeek);
    }

    [Theory]
    [InlineData(500, 404)]
    [InlineData(200, 422)]
    public async Task A_child_without_any_home_page_is_told_so(int status, int code)
    {
        await Join();
        School.Faults[HomePage] = new Fault { Status = status, Body = """{"code":500}""" };

        Course.get_home_course_show(static () => Assert.Fail("it went on"), true);
        Settle();

        Assert.Equal(code, ErrorUI.Instance.CurrMsg);
    }

    /// <summary>Lesson 3 is a challenge and 4 a test; lesson 2 stands in both chapters, and was finished just before midnight.</summary>
    [Theory]
    [InlineData(1, "2 2 1 1")]
    [InlineData(2, "2 2 0 0")]
    public async Task Only_lessons_of_the_main_line_are_counted(int type, string counts)
    {
        const int midnight = 10 * 86400 - 8 * 3600;
        await Join();
        NetTimeManager.Instance.SetTime($"{midnight + 60}");
        School.Faults["/api/lesson/get_course_info/"] = new Fault
        {
            Body = $$"""
                {"code":200,"data":{"course_info":{"zhangjie_info":[
                  {"worldids":"1,2,3","world_info":[{{Done(1, 0, "a.wav")}},{{Done(2, -1)}},{{Done(3, 0, "a.wav")}}]},
                  {"worldids":"2,4","world_info":[{{Done(2, 0, "a.wav")}},{{Done(4, 0)}}]}] } } }
                """,
        };
        var course = JsonData.Parse("""{"lessons_info":{"id":57,"zx_order":"1,2","gsw_order":"3","review":"4"}}""")!;
        Course.SetCurrClassInit(type, course, isbuy: false, null);
        Settle();

        Course.GetXJLCount(JsonData.Parse("""{"worldids":"1,2,3,4"}""")!, out var all, out var finished, out var explained, out var practised);
        Assert.Equal((counts, 1), ($"{all} {finished} {explained} {practised}", Course.currDayStudy));

        Global.userInfo.CurrentClassId = 50;
        var isKnown = false;
        Course.get_course_info(() => isKnown = true, isclear: true);
        Assert.Equal((true, 0, 0), (isKnown, Course.World_infos.Count, Course.currDayStudy));

        static string Done(int id, int seconds, string voice = "") =>
            $$"""{"id":{{id}},"report_create":true,"report_create_time":{{midnight + seconds}},"voice_speak":"{{voice}}","exercise_read":"{{voice}}"}""";
    }

    private static IEnumerable<JsonData> Packages() =>
        new[] { Course.new_vip_info, Course.ai_vip_info, Course.old_vip_info }.SelectMany(list => list?.Items ?? []);
}
