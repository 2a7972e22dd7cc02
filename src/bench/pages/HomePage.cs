using System.Diagnostics;
using System.Text.Json.Nodes;
using Stage;
using Zuzu;

namespace Bench;

/// <summary>The home page of a child whose course has 20 chapters of three lessons, in a window.</summary>
internal sealed class HomePage : IDisposable
{
    /// <summary>Every new child is asked for its grade.</summary>
    private const string Question = "WorldsManager/MainPageUI/SetTrueGrade(Clone)";

    private readonly AppInWindow app = new();

    public HomePage()
    {
        var hand = app.Visit.Hand;
        app.Agree();
        hand.Tap(Question + "/Button_3");
        hand.Tap(Question + "/Button");
        hand.WaitFor(() => app.Scenes.FindPath(Question) == null);
        DataManager.Instance.home_course_data = Longer(DataManager.Instance.home_course_data!);
    }

    /// <summary>Milliseconds of the frames from asking for the page to the one that shows its cards, and those of the slowest frame in the three seconds after it.</summary>
    public (double Opens, double Slowest) Open()
    {
        Global.IsFirstInMianPage = true;
        app.Scenes.Load("MainPage");
        var opens = 0.0;
        do
            opens += app.Frame();
        while (app.Scenes.First<SectionCard>() == null);
        return (opens, Enumerable.Range(0, 180).Max(_ => app.Frame()));
    }

    /// <summary>Opens the page of a chapter with that many lessons; milliseconds until it is seen.</summary>
    public double OpenChapter(int lessons)
    {
        var worlds = HomeCourseDataManger.Instance.curr_lessons_WorldList;
        var chapter = new JsonObject
        {
            ["id"] = "1",
            ["name"] = "",
            ["worldids"] = string.Join(',', Enumerable.Range(0, lessons).Select(i => worlds[i % worlds.Count])),
        };
        HomeCourseDataManger.Instance.SetCurrZhangJieInfo(JsonData.Parse(chapter.ToJsonString()));
        var start = Stopwatch.GetTimestamp();
        WorldsPager.simpleShow(app.Scenes.First<WorldsManager>()!.Object);
        var copied = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        return copied + app.Frame();
    }

    /// <summary>Scrolls through the lessons and back; the milliseconds that 95 of 100 frames stay below.</summary>
    public double ScrollChapter()
    {
        var list = WorldsPager.Inst!.Object.All<ScrollArea>()[0];
        var frames = Enumerable.Range(0, 600).Select(frame =>
        {
            if (frame % 100 == 0)
                list.Velocity = new(frame < 300 ? -3000 : 3000, 0);
            return app.Frame();
        }).Order().ToList();
        WorldsPager.Inst.Hide();
        app.Frame();
        return frames[570];
    }

    public void Dispose() => app.Dispose();

    private static JsonData Longer(JsonData reply)
    {
        var home = JsonNode.Parse(reply.ToJson())!;
        var chapters = home["course_info"]!.AsArray().SelectMany(static course => course!["lessons_info"]!["zhangjie_info"]!.AsArray()).ToList();
        foreach (var package in home["new_vip_info"]!.AsArray())
        {
            var info = package!["each_info"]!["lessons_info"]!;
            var lessons = ((string)info["zx_order"]!).Split(',');
            info["zx_order"] = string.Join(',', Enumerable.Range(0, 60).Select(i => lessons[i % lessons.Length]));
            info["zhangjie_info"] = new JsonArray([.. Enumerable.Range(0, 20).Select(i =>
            {
                var chapter = chapters[i % chapters.Count]!.DeepClone();
                chapter["worldids"] = string.Join(',', lessons.Take(3));
                return chapter;
            })]);
        }
        return JsonData.Parse(home.ToJsonString())!;
    }
}
