using Zuzu;

namespace Bench;

/// <summary>The runner: its start, its frames when all paths are long, and what many runs leave behind.</summary>
internal static class Runner
{
    private const int Runs = 10;

    private static PlayerCtrl Child => ParkourGlobalData.nowPlayerCtrl!;

    public static IEnumerable<Figure> Figures()
    {
        using var app = new AppInWindow("gallery/Keypad");
        Frames(app, 30);
        yield return new("runner: from the load to its first full frame", Load(app), "ms", 500);
        EnterAsFromThePark(app);
        RunTo(app, ParkourGlobalData.AllQuestionCount - 4);
        SkillCamera.Instance.CamerFollowTar(ParkourGlobalData.list_parkourRole[0].Object);
        Frames(app, 120);
        var waiting = Enumerable.Range(0, 120).Select(_ => Allocated(app)).Order().ToList();
        yield return new("  allocated in the middle frame while the child waits", waiting[60], "bytes", 0);
        var (atAnswers, running) = (new List<double>(), new List<double>());
        while (Child.QuestionCount < ParkourGlobalData.AllQuestionCount)
        {
            app.Visit.App.Engine.Post(Child.RoleAnsRight);
            atAnswers.Add(app.Frame());
            running.AddRange(Frames(app, 150));
        }
        running.Sort();
        var cubes = ParkourGlobalData.list_parkourRole.Sum(static role => role.PathIndex);
        yield return new($"  at the end, {cubes} cubes, close-up open: middle frame", running[running.Count / 2], "ms", 8);
        yield return new("  95 of 100 frames below", running[running.Count * 95 / 100], "ms", 8);
        yield return new("  slowest frame with a right answer", atAnswers.Max(), "ms", 16);

        var held = Enumerable.Range(0, Runs).Select(_ => HeldAfterRun(app)).ToList();
        yield return new("  memory in use after ten more runs", held[^1], "MB", 350);
        yield return new("  more than after the second", (held[^1] / held[1] - 1) * 100, "%", 10);
    }

    private static double Load(AppInWindow app)
    {
        var before = app.Scenes.Active;
        app.Scenes.Load("Game_Parkour");
        var time = 0.0;
        while (app.Scenes.Active == before)
            time += app.Frame();
        return time + app.Frame();
    }

    /// <summary>The pictures are read behind a loading screen, and the run-up and the countdown are seen.</summary>
    private static void EnterAsFromThePark(AppInWindow app)
    {
        var load = app.Scenes.LoadInBackground("Game_Parkour");
        while (!load.Done || !ParkourGlobalData.IsPlaying)
            app.Frame();
    }

    /// <summary>All four come to a question side by side, with nothing cast and nothing drawn on the way.</summary>
    private static void RunTo(AppInWindow app, int question)
    {
        var (engine, racers) = (app.Visit.App.Engine, ParkourGlobalData.list_parkourRole);
        racers.FindAll(static role => !role.IsPlayer).ForEach(static rival => rival.list_activeSkills.Clear());
        while (!ParkourGlobalData.IsPlaying
            || racers.Exists(role => role.QuestionCount < question || role.RoleState != RoleStateType.idleRun))
        {
            if (racers.TrueForAll(static role => role.RoleState == RoleStateType.idleRun))
                racers.FindAll(role => role.QuestionCount < question).ForEach(static role => role.RoleAnsRight());
            engine.Frame();
        }
    }

    private static List<double> Frames(AppInWindow app, int count) => [.. Enumerable.Range(0, count).Select(_ => app.Frame())];

    private static long Allocated(AppInWindow app)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        app.Frame();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    private static double HeldAfterRun(AppInWindow app)
    {
        Load(app);
        RunTo(app, ParkourGlobalData.AllQuestionCount);
        Frames(app, 10);
        return Environment.WorkingSet / 1e6;
    }
}
