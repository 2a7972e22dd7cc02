using Stage;
using Tests.Zuzu.GameKit;
using Zuzu;

namespace Tests.Zuzu.Home;

/// <summary>What the course switcher lists, and which course it makes the current one.</summary>
public class ClassMenuTest : KitTest
{
    private const string Before = "中班";

    /// <param name="grade">The child's grade; empty when it is not known yet.</param>
    /// <param name="chosen">The course that was chosen before; -1 for none.</param>
    /// <param name="courses">Its own as "sort:id", those on offer as "offer:id" or, for the first of a grade, "main:id"; lighter ones come later.</param>
    /// <param name="listed">The lists in their order, the current course marked.</param>
    [Theory]
    [InlineData(Before, 2, "plan:1 class:2 class:3 again:9 offer:4", "3 2* 1 4")]
    [InlineData(Before, 4, "plan:1 offer:4 main:5", "1 5 4*")]
    [InlineData(Before, 3, "class:2 former:3 free:1", "0元免费课 2 | 3*")]
    [InlineData(Before, 1, "plan:1 open:2 old:3 offer:4", "1* 4 | 3 2")]
    [InlineData(Before, 3, "old:3", "| 3*")]
    [InlineData(Before, -1, "offer:4 main:5", "5* 4")]
    [InlineData(Before, -1, "main:4 main:5", "5 4*")]
    [InlineData(Before, -1, "class:2 main:5", "2 5")]
    [InlineData("", 4, "offer:4 main:5", "5* 4")]
    [InlineData(Before, -1, "offer:4 free:50", "0元免费课* 4")]
    public void CoursesAreListedAndOneIsCurrent(string grade, int chosen, string courses, string listed)
    {
        Global.userInfo.FirstStudyStage = grade;
        Global.userInfo.TrueStudyStage = Before;
        Global.MianPageInitCount = 2;
        Receive(courses);
        Global.userInfo.CurrentClassId = chosen;
        _ = Game;
        var menu = Engine.Current.Library.Template("home/Courses").Copy().Get<ClassMenuUI>()!;
        string? shown = null;

        menu.InitTopClassMenu((lessons, _) => shown = lessons!.Text("id"));

        var lists = menu.Curr_Top_Class_Menu!.All<ScrollArea>().Select(static list => string.Join(' ', list.Content!.Children.Select(Write)));
        Assert.Equal(listed, string.Join(" | ", lists).Trim());
        // how far the child is in any other course has to be fetched first
        Assert.Equal(courses.Contains("free:50") ? "50" : null, shown);

        static string Write(SceneObject card) => card.Get<MainToggleTool>()!.Label_D!.Text + (card.Get<Toggle>()!.IsOn ? "*" : "");
    }

    private static void Receive(string courses)
    {
        var all = courses.Split(' ').Select(static text => text.Split(':')).ToLookup(static parts => parts[0], static parts => int.Parse(parts[1]));
        string Packages(params (string Sort, int Type, string Version)[] sorts) => string.Join(',', sorts.SelectMany(sort => all[sort.Sort].Select(id =>
            $$"""{"type":{{sort.Type}},"course":{{id}},"each":{{id}},"each_info":{"version_min":"{{sort.Version}}","lessons_info":{{Lessons(id)}} } }""")));
        var offers = all["offer"].Concat(all["main"]).Select(static id => $$"""
            {"id":{{id}},"type":1,"stage":"幼升小","package_name":"","newlessons_id":{{id}},"lessons_info":{{Lessons(id)}} }
            """);
        DataManager.Instance.home_course_data = JsonData.Parse($$"""
            {"user_info":{"id":7,"first_true_stage":""},"course_info":[{{string.Join(',', offers)}}],
             "ai_vip_info":[{{Packages(("plan", -1, "3"), ("again", -2, "3"), ("open", -3, "3"))}}],
             "new_vip_info":[{{Packages(("class", 1, "3"), ("former", 1, ""))}}],
             "old_vip_info":[{{string.Join(',', all["old"].Select(Lessons))}}],
             "free_course":{{(all["free"].Any() ? Lessons(all["free"].First()) : "null")}},
             "buy_recommend":[{{string.Join(',', all["main"].Select(static id => $$"""{"neweachcourse":{{id}},"grade_main_course":1}"""))}}]}
            """);
        HomeCourseDataManger.Instance.get_home_course_show(static () => { }, false);

        static string Lessons(int id) => $$"""
            {"id":{{id}},"name":"{{id}}","light_lesson_name":"{{id}}","type":1,"price_id":27,"weight":{{100 - id}},"zx_order":"","gsw_order":"","review":"","package_name":"old{{id}}"}
            """;
    }
}
