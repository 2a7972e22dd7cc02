using Stage;
using Zuzu;

namespace Bench;

/// <summary>The ox's quiz over a page: its loading, its frames and keys, and what many runs leave behind.</summary>
internal static class OxQuizRun
{
    private const int Runs = 10, Jumps = 3;
    private const string Hud = "OxQuiz/Canvas_UI";

    /// <summary>The loading bar takes 45 frames to come to 0.9.</summary>
    private const int BarMilliseconds = 750;

    public static IEnumerable<Figure> Figures()
    {
        using var app = new AppInWindow("gallery/Keypad");
        OXCsv_AIInfo.Instance.ConfigList.ForEach(static kind => kind.accuracy_1 = 100);
        yield return new("ox: the quiz is read, and held back", Enter(app), "ms", BarMilliseconds);
        var (jumping, keys) = (new List<double>(), new List<double>());
        for (var jump = 0; jump < Jumps; jump++)
        {
            FramesUntilKeys(app);
            keys.Add(Answer(app));
            jumping.AddRange(FramesUntilKeys(app));
        }
        jumping.Sort();
        yield return new("  ten roles jump: 95 of 100 frames below", jumping[jumping.Count * 95 / 100], "ms", 8);
        yield return new("  the slowest", jumping[^1], "ms", 16);
        yield return new("  frames from a key to its digit", keys.Max(), "frames", 1);
        yield return new("  from leaving to the page's first frame", Leave(app), "ms", 300);

        var held = Enumerable.Range(0, Runs).Select(_ => Play(app)).ToList();
        yield return new("  memory in use after ten more runs", held[^1], "MB", 350);
        yield return new("  more than after the second", (held[^1] / held[1] - 1) * 100, "%", 10);
    }

    private static double Enter(AppInWindow app)
    {
        var watch = System.Diagnostics.Stopwatch.StartNew();
        var load = app.Scenes.LoadOver(Parkour_DataManager.Instance.gameScene_active2021);
        load.Hold = true;
        while (load.Progress < SceneLoad.Prepared)
            app.Frame();
        var time = watch.Elapsed.TotalMilliseconds;
        load.Hold = false;
        while (!load.Done)
            app.Frame();
        return time;
    }

    private static List<double> FramesUntilKeys(AppInWindow app)
    {
        var (mask, times) = (app.Scenes.FindPath($"{Hud}/MaskImage")!, new List<double>());
        while (mask.Visible)
            times.Add(app.Frame());
        return times;
    }

    /// <summary>Types the answer, and says how many frames its slowest digit took to stand on the envelope.</summary>
    private static int Answer(AppInWindow app)
    {
        var (sheet, slowest) = (OX_RedEnvelope.Instance.nowOXAnsQInfo!, 0);
        foreach (var digit in sheet.q_info.list_strAns)
        {
            var (before, frames) = (sheet.str_replace, 0);
            var key = app.Scenes.FindPath($"{Hud}/NumKeyboard_1b/NumGroup/{digit}")!.Get<Button>()!;
            app.Visit.App.Engine.Post(key.Clicked.Raise);
            for (; sheet.str_replace == before; frames++)
                app.Frame();
            slowest = Math.Max(slowest, frames);
        }
        return slowest;
    }

    private static double Leave(AppInWindow app)
    {
        OX_SceneMgr.Instance.GameOver();
        return app.Frame() + app.Frame();
    }

    /// <summary>A run of one question. The megabytes in use after it.</summary>
    public static double Play(AppInWindow app)
    {
        Enter(app);
        var engine = app.Visit.App.Engine;
        while (OX_GlobalData.NowGameStateType != OXGameType.playing)
            engine.Frame();
        Answer(app);
        FramesUntilKeys(app);
        Leave(app);
        return Environment.WorkingSet / 1e6;
    }
}
