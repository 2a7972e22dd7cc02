using Tests.Zuzu.GameKit;
using Zuzu;

namespace Tests.Zuzu.Course;

/// <summary>Which course the child is in, the order of its lessons, and when they open. It is 12 o'clock on 2 January 1970 in the market.</summary>
public class CurrentCourseTest : KitTest
{
    private const int Noon = Day + 4 * Hour;
    private const int Day = 24 * Hour;
    private const int Hour = 3600;

    private static HomeCourseDataManger Course => HomeCourseDataManger.Instance;

    public CurrentCourseTest() => NetTimeManager.Instance.SetTime($"{Noon}");

    [Theory]
    [InlineData(5, "ai:1 ai:2:active ai:3:active", 3)]
    [InlineData(-1, "ai:1 ai:2:active", 1)]
    [InlineData(5, "ai:1 system:2:now", 5)]
    [InlineData(-1, "ai:1 system:2 system:3:now", 3)]
    [InlineData(-1, "old:1 old:2 system:3", 2)]
    [InlineData(-1, "system:3 system:4", 3)]
    [InlineData(-1, "", -1)]
    public void A_course_is_chosen_for_a_child_that_chose_none(int before, string packages, int chosen)
    {
        Global.userInfo.CurrentClassId = before;
        Global.MianPageInitCount = 1;

        Receive(packages);

        Assert.Equal(chosen, Global.userInfo.CurrentClassId);
    }

    [Theory]
    [InlineData(2, "1,2", "7,8", "9", "1 2")]
    [InlineData(3, "1,2", "7,8", "9", "1 2")]
    [InlineData(1, "1,2", "7,8", "9", "1 2 7 8 9")]
    [InlineData(0, "1,2", "", "5", "1 2 5")]
    [InlineData(-2, "", "7,,8", "9", "7 8 9")]
    public void Challenges_and_tests_follow_the_main_line(int type, string line, string challenges, string tests, string order) =>
        Assert.Equal(order, string.Join(' ', Course.GetWorldList(
            Json($$"""{"zx_order":"{{line}}","gsw_order":"{{challenges}}","review":"{{tests}}"}"""), type)));

    [Theory]
    [InlineData(1, "101 102 103 201 301", 57)]
    [InlineData(2, "101 102 103", 57)]
    [InlineData(3, "101 102 103", 50)]
    public void Making_a_course_current_says_which_lessons_there_are(int type, string lessons, int id)
    {
        Choose(type);

        Assert.Equal((lessons, id, type), (string.Join(' ', Course.curr_lessons_WorldList), Global.userInfo.CurrentClassId, Course.curr_class_type));
        Assert.Equal((102, 0, 0), (Course.GetNextZX(101), Course.GetNextZX(103), Course.GetLastZX(101)));
        Assert.Equal((true, false, true), (Course.worldisGSW(201), Course.worldisGSW(301), Course.worldisZJCP(301)));
    }

    [Theory]
    [InlineData(57, 1)]
    [InlineData(58, 0)]
    public void A_lesson_stays_open_only_in_its_own_course(int before, int lessons)
    {
        Global.userInfo.CurrentClassId = before;
        Open(Lesson(11, Part(1)));

        Choose(1);

        Assert.Equal((lessons, lessons), (Game.Worlds.Items.Length, Game.Levels.Items.Length));
    }

    [Theory]
    [InlineData(1, "a", "1 2", 1, null, "b", true)]
    [InlineData(1, "b", "3 5", 2, "a", null, false)]
    [InlineData(2, "a", "101 102", 1, null, "b", true)]
    [InlineData(1, null, "", 0, null, "a", false)]
    public void A_chapter_knows_its_lessons_and_its_neighbours(int type, string? id, string lessons, int place, string? before, string? after, bool challenge)
    {
        Choose(type);

        Course.SetCurrZhangJieInfo(Course.curr_lessons_info!["zhangjie_info"].Items.FirstOrDefault(chapter => chapter.Text("id") == id));

        Assert.Equal((lessons, place, challenge), (string.Join(' ', Course.SeleScetionWorldIds), Course.CurrZJIndex, Course.HaveGSW));
        Assert.Equal((before, after), (Course.LastZhangJieInfo?.Text("id"), Course.NextZhangJieInfo?.Text("id")));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(3, false)]
    [InlineData(4, true)]
    [InlineData(9, true)]
    public void Lessons_of_a_class_open_day_by_day(int lesson, bool open)
    {
        Choose(1);
        Assert.Equal(open, Course.IsTimeOpen(lesson));
    }

    [Theory]
    [InlineData("1", "1:4:later", 1)]
    [InlineData("1", "1:4:before", -1)]
    [InlineData("2", "1:4:later", -1)]
    [InlineData("1", "1:5:later", -1)]
    [InlineData("1", "1:4:later 2:4:later", -1)]
    public void A_course_is_rewarded_once_and_in_time(string asked, string packages, int reward)
    {
        DataManager.Instance.home_course_data = Json($$"""{"user_info":{"id":7},"new_vip_info":[{{string.Join(',', packages.Split(' ').Select(System))}}]}""");
        Course.PKData = Json("""{"parkour_user":{"id":1,"stages":[5]}}""");
        Course.get_home_course_show(() => { }, false);

        Assert.Equal(reward, Course.GetFinish_class_award(asked));

        static string System(string text) => text.Split(':') is var parts ? $$$"""
            {"finish_class_award":"{{{parts[0]}}}","finish_class_award_stage":{{{parts[1]}}},
             "each_info":{"lessons_info":{"id":1},"systerm_info":{"id":1,"endclass_time":{{{(parts[2] == "later" ? Noon + 9 : Noon - 9)}}} } } }
            """ : "";
    }

    /// <summary>Receives a home page with courses written as "kind:id" and "active" or "now".</summary>
    private static void Receive(string packages)
    {
        var kinds = packages.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(text => text.Split(':')).ToLookup(parts => parts[0], parts => parts[1..]);
        var ai = kinds["ai"].Select(each => $$$"""{"each_info":{"lessons_info":{"id":{{{each[0]}}} },"class_schedule":{"is_active":{{{(each.Length > 1 ? "true" : "false")}}} } } }""");
        var system = kinds["system"].Select(each =>
            $$$"""{"each_info":{"lessons_info":{"id":{{{each[0]}}} },"systerm_info":{"class_time":0,"session_time":{{{(each.Length > 1 ? Noon : 1)}}} } } }""");
        var old = kinds["old"].Select(each => $$"""{"id":{{each[0]}} }""");
        DataManager.Instance.home_course_data = Json($$"""
            {"user_info":{"id":7},"ai_vip_info":[{{string.Join(',', ai)}}],"new_vip_info":[{{string.Join(',', system)}}],"old_vip_info":[{{string.Join(',', old)}}]}
            """);
        Course.get_home_course_show(() => { }, false);
    }

    /// <summary>Makes a course of two chapters current whose second lesson opened today and whose third opens tomorrow.</summary>
    private static void Choose(int type)
    {
        var lessons = $$"""
            {"id":57,"type":{{type}},"price_id":1,"zx_order":"101,102,103","gsw_order":"201","review":"301",
             "zhangjie_info":[{"id":"a","worldids":"101,102,201"},{"id":"b","worldids":"103,301"}]}
            """;
        var package = $$"""
            {"each_info":{"lessons_info":{{lessons}},"systerm_info":{"classes_time":{{Noon - Day}} },
             "learn_control_info":{"control_info":[{"type":"学课","value":"1","number":"1"},{"type":"学课","value":"2","number":"2"},
               {"type":"学课","value":"3","number":"3"},{"type":"其他","value":"4","number":"9"}] } } }
            """;
        Course.SetCurrClassInit(type, Json(type == 1 ? package : lessons), isbuy: true, null);
    }

    private static JsonData Json(string text) => JsonData.Parse(text)!;
}
