/*
 * Answers the question about the grade, puts in longer course data and times the recommendations
 * as they open, change their grade and open again; then it measures what 50 changes of the tab add
 * to the working set. Select times a single choice, and ChangeTabs repeats it without keeping the
 * times.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;
using Zuzu;

namespace Bench;

/// <summary>The second tab of the home page, with 20 courses in each of two stages.</summary>
internal static class Recommendations
{
    private const string Page = "WorldsManager/MainPageUI", Question = Page + "/SetTrueGrade(Clone)";
    private const int Courses = 20, Changes = 50;

    public static IEnumerable<Figure> Measure()
    {
        using var app = new AppInWindow();
        var hand = app.Visit.Hand;
        app.Agree();
        hand.Tap(Question + "/Button_3");
        hand.Tap(Question + "/Button");
        hand.Wait(8);
        DataManager.Instance.home_course_data = WithMoreCourses(DataManager.Instance.home_course_data!);
        HomeCourseDataManger.Instance.get_home_course_show(null, isclear: false);

        yield return new("recommendations with 20 courses: open", Select("Places/Recommend"), "ms", 300);
        yield return new("  change their grade", Select("Top/StageMenu/Image_BG/Top_Menu_stage_Enj"), "ms", 300);
        Select("Places/Main");
        yield return new("  open again", Select("Places/Recommend"), "ms", 300);
        // Ten changes go unmeasured, so memory that is taken just once doesn't pass for growth.
        // Both counts are even, so each run ends on Recommend and the two readings compare the
        // same tab.
        ChangeTabs(10);
        var before = Environment.WorkingSet;
        ChangeTabs(Changes);
        yield return new("  memory that 50 changes of the tab add", (Environment.WorkingSet - before) / 1048576.0, "MB", 10);

        void ChangeTabs(int times)
        {
            for (var change = 0; change < times; change++)
                Select(change % 2 == 0 ? "Places/Main" : "Places/Recommend");
        }

        // Counts the selection and the one frame after it; the wait of 0.8 seconds only lets the
        // change settle before the next.
        double Select(string tab)
        {
            var time = Stopwatch.StartNew();
            app.Scenes.FindPath($"{Page}/{tab}")!.Get<CustomBtn>()!.Select();
            var spent = time.Elapsed.TotalMilliseconds + app.Frame();
            hand.Wait(0.8);
            app.Frame();
            return spent;
        }
    }

    private static JsonData WithMoreCourses(JsonData reply)
    {
        var home = JsonNode.Parse(reply.ToJson())!;
        var courses = home["course_info"]!.AsArray();
        // With 19 copies added, one course becomes 20. ToList fixes the originals first, as adding
        // to an array while walking through it would throw; DeepClone is needed because a JSON
        // node can have only one parent.
        foreach (var course in courses.Where(static course => (string?)course!["stage"] != "幼升小").ToList())
            for (var copy = 1; copy < Courses; copy++)
                courses.Add(course!.DeepClone());
        return JsonData.Parse(home.ToJsonString())!;
    }
}
