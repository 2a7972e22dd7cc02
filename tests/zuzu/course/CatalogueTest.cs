using Tests.Zuzu.GameKit;
using Zuzu;

namespace Tests.Zuzu.Course;

/// <summary>What the catalogue offers a child, and what it knows of the child's plans. The week of lessons 3 and 4 begins this second.</summary>
public class CatalogueTest : KitTest
{
    private const int Week = 7 * 86400;
    private const int Today = 100 * Week;

    private static HomeCourseDataManger Course => HomeCourseDataManger.Instance;

    [Fact]
    public void Only_what_the_child_does_not_have_is_offered()
    {
        Receive("""
            "old_vip_info":[{"package_name":"own"}], "new_vip_info":[{"each":3}], "ai_vip_info":[{"each":4,"course":80},{"each":7}],
            "course_info":[
              {"id":1,"type":1,"stage":"二年级"}, {"id":2,"type":1,"stage":"幼升小"}, {"id":3,"type":1,"stage":"幼升小"},
              {"id":4,"type":1,"stage":"一年级"}, {"id":12,"type":1,"stage":"三年级"},
              {"id":5,"type":2,"stage":"一年级","package_name":"own"}, {"id":6,"type":2,"stage":"一年级","package_name":"other"},
              {"id":7,"type":2,"stage":"一年级","package_name":"planned"},
              {"id":8,"type":-1,"state":"开售中","newlessons_id":80}, {"id":9,"type":-1,"state":"开售中","newlessons_id":90},
              {"id":10,"type":-1,"state":"停售","newlessons_id":100},
              {"id":11,"type":-1,"state":"开售中","newlessons_id":110,"ai_lessons":{"operate_type":"1"}}]
            """);

        Assert.Equal(("2 1", "6", "9"), (Ids(Course.Get_new_class_infos()), Ids(Course.Get_old_class_infos()), Ids(Course.Get_ai_class_infos())));

        static string Ids(List<JsonData> courses) => string.Join(' ', courses.Select(static course => course.Text("id")));
    }

    /// <param name="isActive">The child's first plan is under way: then its second package does not count.</param>
    /// <param name="lesson">The first plan has 1 to 5, the second package 5.</param>
    /// <param name="opens">Seconds from now.</param>
    /// <param name="week">Counted through both plans.</param>
    [Theory]
    [InlineData(true, 3, 0, 2)]
    [InlineData(true, 5, Week, 3)]
    [InlineData(true, 9, -86400, 3)]
    [InlineData(false, 5, -2 * Week, 1)]
    [InlineData(false, 3, 0, 3)]
    public void A_planned_lesson_opens_with_its_week(bool isActive, int lesson, int opens, int week)
    {
        var plan = Package(-1, isActive, WeekOf(-1, 1, 2), WeekOf(0, 3, 4), WeekOf(1, 5));
        Receive($""" "ai_vip_info":[{plan},{Package(-2, false, WeekOf(-2, 5))}] """);
        var package = Course.ai_vip_info![0];
        Course.SetCurrClassInit(-1, package, isbuy: true, null);

        Assert.Equal(ToolKit.ConvertStringToDateTime($"{Today + opens}"), Course.GetAIOpenTime(lesson, out var counted));
        Assert.Equal(week, counted);
        Assert.Equal((4, lesson <= 5), (Course.GetCourseOpenIndex(package), Course.HaveCourseOpenIndex(package, lesson)));
    }

    [Theory]
    [InlineData(999, 1)]
    [InlineData(1001, -1)]
    public void A_plan_is_rewarded_for_a_while(int seconds, int reward)
    {
        Receive($$"""
            "ai_vip_info":[{"finish_class_award":"1","finish_class_award_stage":4,
              "each_info":{"class_schedule":{"start_time":{{Today - seconds}},"schedule":[{{WeekOf(0, 1)}}] } } }]
            """);

        Assert.Equal(reward, Course.GetFinish_class_award("1,2"));
    }

    private static void Receive(string members)
    {
        DataManager.Instance.home_course_data = JsonData.Parse($$"""{"user_info":{"id":7},"current_time":"{{Today}}",{{members}} }""")!;
        Course.get_home_course_show(static () => { }, false);
    }

    private static string Package(int type, bool isActive, params string[] weeks) => $$"""
        {"type":{{type}},"course":70,"each_info":{"lessons_info":{"id":70},
         "class_schedule":{"is_active":"{{isActive}}","schedule":[{{string.Join(',', weeks)}}] } } }
        """;

    private static string WeekOf(int fromNow, params int[] lessons) => $$"""
        {"week_start":{{Today + fromNow * Week}},"lessons":[{{string.Join(',', lessons.Select(static lesson => $$"""{"lesson_index":{{lesson}}}"""))}}]}
        """;
}
