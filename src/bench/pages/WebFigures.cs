/*
 * Opens web pages and films in one window and times them; when no browser is found, asking for the
 * first figure throws. Frames runs and sorts frames, Until runs them while it waits for a
 * condition, and Open, Scroll and Press build on these. The order matters: Scroll works on the
 * page that was opened last, and Press on the invitation opened just before it. The memory figure
 * reads /proc, so it needs Linux.
 */
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Stage;
using Start;
using Zuzu;

namespace Bench;

/// <summary>Web pages and films in a window.</summary>
internal static class WebFigures
{
    public static IEnumerable<Figure> Measure()
    {
        using var browser = Browsers.Find() ?? throw new FileNotFoundException("there is no browser");
        using var app = new AppInWindow("gallery/WebPages", settings => settings with { Browser = browser });
        Frames(app, 30);
        yield return new("first web page: from the tap until it is whole", Open(app, "/userPrivacy"), "ms", 2000);
        yield return new("  a later one", Middle(() => Open(app, "/activity/classfeature")), "ms", 700);
        yield return new("  scrolls: 95 of 100 frames below", Scroll(app), "ms", 8);
        yield return new("  memory of the browser", Megabytes(browser.ProcessId!.Value), "MB", 300);
        // Gives the scrolled page time to come to rest before its frames are counted.
        Frames(app, 120);
        yield return new("  still for a second: frames drawn", Drawn(app), "", 0);
        Open(app, "/activity/fission");
        yield return new("  a tap shows after", Middle(() => Press(app)), "ms", 150);
        WebviewUI.Instance.HideWebview();
        VideoViewUI.Instance.OpenWebviewWithRectobj(Http.Page("/video"));
        Until(app, static () => VideoViewUI.Instance.webView!.Shown);
        yield return new("film in a page: 95 of 100 frames below", Frames(app, 400)[380], "ms", 8);
        app.Scenes.Load("gallery/Film");
        Frames(app, 30);
        yield return new("film in the player: 95 of 100 frames below", Frames(app, 400)[380], "ms", 8);
    }

    private static WebView View => WebviewUI.Instance.webView!;

    /// <summary>
    /// The third shortest of five runs, so one or two outliers don't move it: 90, 80, 400, 85 and
    /// 95 give 90.
    /// </summary>
    private static double Middle(Func<double> measure) => Enumerable.Range(0, 5).Select(_ => measure()).Order().ElementAt(2);

    private static double[] Frames(AppInWindow app, int count) =>
        [.. Enumerable.Range(0, count).Select(_ => app.Frame()).Order()];

    /// <summary>
    /// A condition that stays false doesn't throw; after 20 seconds the time is returned like any
    /// other and stands out in the figure.
    /// </summary>
    private static double Until(AppInWindow app, Func<bool> condition)
    {
        var time = Stopwatch.StartNew();
        do
            app.Frame();
        while (!condition() && time.Elapsed.TotalSeconds < 20);
        return time.Elapsed.TotalMilliseconds;
    }

    private static double Open(AppInWindow app, string path)
    {
        // Inst may still be null before the first page. An earlier page is hidden first, so each
        // opening starts without one on show.
        WebviewUI.Inst?.HideWebview();
        Frames(app, 30);
        var finished = false;
        WebviewUI.Instance.OpenWebviewWithRectobj(Http.Page(path));
        View.PageFinished += (_, _, _) => finished = true;
        return Until(app, () => finished);
    }

    private static double Scroll(AppInWindow app)
    {
        var input = app.Visit.App.Engine.Input;
        input.Down(1, new(540, 900));
        var frames = Enumerable.Range(0, 400).Select(frame =>
        {
            // Moves y between 900 and 1700, once there and back in about 126 frames (2π · 20). At
            // frame 0 the cosine is 1, so the finger starts where it went down.
            input.Move(1, new(540, 1300 - 400 * MathF.Cos(frame / 20f)));
            return app.Frame();
        }).Order().ToList();
        input.LetGo();
        return frames[380];
    }

    /// <summary>Taps the invitation's button that answers on the page.</summary>
    private static double Press(AppInWindow app)
    {
        Frames(app, 180);
        // The count of pictures is read after the 180 frames, so those still coming from the load
        // or an earlier tap don't pass for the answer.
        var (input, before, button) = (app.Visit.App.Engine.Input, View.Pictures, new Vector2(540, 790));
        input.Down(1, button);
        input.Up(1, button);
        return Until(app, () => View.Pictures > before);
    }

    /// <summary>
    /// Sixty turns with 16 ms of sleep make about a second; a turn counts when TakeChange returns
    /// true after its frame.
    /// </summary>
    private static int Drawn(AppInWindow app) => Enumerable.Range(0, 60).Count(_ =>
    {
        Thread.Sleep(16);
        app.Visit.App.Engine.Frame();
        return app.Visit.App.Engine.TakeChange();
    });

    /// <summary>Of a process and all that it started; what they share counts once.</summary>
    private static double Megabytes(int process) =>
        Number(File.ReadLines($"/proc/{process}/smaps_rollup").First(line => line.StartsWith("Pss:"))) / 1024.0
        + Directory.GetDirectories($"/proc/{process}/task")
            .SelectMany(thread => File.ReadAllText($"{thread}/children").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .Sum(child => Megabytes(Number(child)));

    /// <summary>
    /// Keeps only the digits: “Pss: 2048 kB” gives 2048, which Megabytes divides into 2. A text
    /// without digits throws.
    /// </summary>
    private static int Number(string text) => int.Parse([.. text.Where(char.IsDigit)], CultureInfo.InvariantCulture);
}
