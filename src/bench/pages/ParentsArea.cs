/*
 * Posts a run of addresses, then times the gate, the parents' area opened twice, its address tab
 * and the slowest of the other tabs, and last the load while nothing is touched. Time does the
 * waiting: it begins an action and runs frames until the engine is idle and no tip is waiting.
 */
using System.Diagnostics;
using Zuzu;

namespace Bench;

/// <summary>The parents' area over the home page, with as many addresses as there can be.</summary>
internal static class ParentsArea
{
    private static readonly string[] Tabs = ["StudyTime", "Bind", "Setting", "Feedback", "AboutNimbo", "SafePage", "UserInfo"];

    public static IEnumerable<Figure> Measure()
    {
        using var app = new AppInWindow();
        var engine = app.Visit.App.Engine;
        app.Agree();
        app.Visit.Hand.WaitFor("WorldsManager/MainPageUI/btn_userinfo");
        for (var i = 1; i < 20; i++)
        {
            var address = new Dictionary<string, object> { ["user_name"] = $"宝贝{i}", ["address"] = $"彩虹路{i}号" };
            engine.Start(ToolKit.PostHttp(Http.Set_User_Address, address), DataManager.Instance);
        }
        // The result is dropped; this only gives the posted addresses time to be dealt with, so
        // that they don't weigh on the next figure.
        Time(() => app.Visit.Hand.Wait(3));

        var asking = Stopwatch.StartNew();
        ParentsAreaPage.AskAtGate(Open);
        yield return new("parents' gate: opens", asking.Elapsed.TotalMilliseconds + app.Frame(), "ms", 200);
        yield return new("  its slowest frame while it is held", Enumerable.Range(0, 180).Max(_ => app.Frame()), "ms", 100);
        VerifyPager_New.Instance.hide();
        yield return new("parents' area: opens", Time(Open), "ms", 200);
        ParentsAreaPage.Instance.Object.RemoveNow();
        yield return new("  opens again", Time(Open), "ms", 200);
        yield return new("  20 addresses", Time(() => ParentsAreaPage.Instance.InitBtnList("Address")), "ms", 100);
        // Max opens the tabs in their order, so UserInfo was asked for last when the load is
        // measured.
        var slowest = Tabs.Max(tab => Time(() => ParentsAreaPage.Instance.InitBtnList(tab)));
        yield return new("  slowest other tab", slowest, "ms", 100);
        yield return new("  still: share of one processor core", app.Load(), "%", 2);

        static void Open() => ParentsAreaPage.simpleShow(MainPageUI.Inst!.Object.Parent);

        double Time(Action begin)
        {
            var time = Stopwatch.StartNew();
            begin();
            // Each pass overwrites it. The clock is read before Frame runs, so the last frame
            // counts once: 40 ms on the clock and a frame of 5 ms give 45.
            double spent;
            do
                spent = time.Elapsed.TotalMilliseconds + app.Frame();
            while (engine.Busy || ShowTip.Instance.IsWaiting);
            return spent;
        }
    }
}
