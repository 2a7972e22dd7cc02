/*
 * Times the gift page from its call until its data is there and the engine is idle, then compares
 * the managed heap before and after ten more visits. Each visit closes the page again and waits
 * half a second.
 */
using System.Diagnostics;
using Zuzu;

namespace Bench;

/// <summary>The gift page over the home page.</summary>
internal static class Gifts
{
    private const int Visits = 10;

    public static IEnumerable<Figure> Measure()
    {
        using var app = new AppInWindow();
        var hand = app.Visit.Hand;
        app.Agree();
        hand.WaitFor("WorldsManager/MainPageUI/btn_userinfo");
        hand.Wait(3);

        yield return new("gift page: opens with its list and pictures", Visit(), "ms", 200);
        // Read after the first visit, so what that one loads for good is not counted.
        var before = GC.GetTotalMemory(forceFullCollection: true);
        yield return new("  slowest of ten more visits", Enumerable.Range(0, Visits).Max(_ => Visit()), "ms", 200);
        yield return new("  what they leave on the heap", (GC.GetTotalMemory(forceFullCollection: true) - before) / 1e6, "MB", 1);

        double Visit()
        {
            var time = Stopwatch.StartNew();
            ExChangeUI.simpleShow();
            do
                app.Frame();
            while (ExChangeUI.Instance.userJsonData == null || app.Visit.App.Engine.Busy);
            // Read before the page closes, so neither closing nor the pause counts.
            var spent = time.Elapsed.TotalMilliseconds;
            ExChangeUI.Instance.Close();
            hand.Wait(0.5);
            return spent;
        }
    }
}
