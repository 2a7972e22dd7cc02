using Stage;
using Zuzu;

namespace Bench;

/// <summary>What the app holds after many lessons, and what the home page costs while nobody touches it.</summary>
internal static class LongDay
{
    private const int Lessons = 10;
    private const string Question = "WorldsManager/MainPageUI/SetTrueGrade(Clone)";

    public static IEnumerable<Figure> Figures()
    {
        using var app = new AppInWindow();
        var hand = app.Visit.Hand;
        app.Agree();
        hand.Tap(Question + "/Button_1");
        hand.Tap(Question + "/Button");
        hand.Wait(15);
        yield return new("home page after 15 s: memory in use", Megabytes, "MB", 300);
        yield return new("  at rest: share of one processor core", Load(app.Visit.Projector, 5), "%", 15);
        app.Visit.Projector.Take(new(InputKind.Minimised));
        yield return new("  minimised", Load(app.Visit.Projector, 5), "%", 1);
        app.Visit.Projector.Take(new(InputKind.Restored));

        var lessons = DataManager.Instance.WorldsData_ById.Values.Take(Lessons).ToList();
        var held = lessons.ConvertAll(lesson => Watch(app, lesson));
        yield return new("home again after one lesson: memory in use", held[0], "MB", 300);
        yield return new("  after ten", held[^1], "MB", 300);
        yield return new("  more than after the first", (held[^1] / held[0] - 1) * 100, "%", 10);
    }

    private static double Megabytes => Environment.WorkingSet / 1e6;

    /// <summary>Watches the beginning of each part, and goes home. The megabytes in use then.</summary>
    public static double Watch(AppInWindow app, WorldInfo lesson)
    {
        var hand = app.Visit.Hand;
        var download = ABManager.Instance.GetWorldDownLoad(lesson.worldNum, lesson, LevelAbType.Common);
        hand.Wait(0.2);
        download.StartDownAllAbData();
        hand.WaitFor(() => download.isDone);
        DataManager.Instance.InitGameData(lesson.worldNum, lesson, Global.userInfo.CurrentClassId, isComplete: false, classtype: 0);
        foreach (var scene in lesson.levelsData!.Items.Select(static part => part.Text("firstscenename")).Append("MainPage"))
        {
            if (app.Scenes.Active.Name != scene && ToolKit.loadName != scene)
                ToolKit.nextSceneName(scene);
            hand.WaitFor(() => app.Scenes.Active.Name == scene);
            hand.Wait(2.5);
        }
        return Megabytes;
    }

    private static double Load(Projector projector, double seconds)
    {
        var before = Environment.CpuUsage.TotalTime;
        var watch = System.Diagnostics.Stopwatch.StartNew();
        projector.Run(() => watch.Elapsed.TotalSeconds >= seconds);
        return (Environment.CpuUsage.TotalTime - before) / watch.Elapsed * 100;
    }
}
