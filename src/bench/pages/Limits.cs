using System.Diagnostics;
using Zuzu;

namespace Bench;

/// <summary>The gate and the rest page over the home page, and what the study clock costs.</summary>
internal static class Limits
{
    public static IEnumerable<Figure> Figures()
    {
        using var app = new AppInWindow();
        var (hand, engine) = (app.Visit.Hand, app.Visit.App.Engine);
        app.Agree();
        hand.WaitFor("WorldsManager/MainPageUI");
        hand.Wait(2);
        app.Frame();
        yield return new("the adult gate opens", Opens(static () => VerifyPager_New.Ask(static () => { })), "ms", 200);
        VerifyPager_New.simpleHide();
        yield return new("the rest page opens", Opens(static () => RestPager.Open().Rest()), "ms", 200);
        RestPager.Instance.Close();
        RestPager.ForgetRest();

        // the look at the device's memory, every five seconds, is not the clock's
        MainManager.Instance.Enabled = false;
        hand.Wait(2);
        engine.Scenes.Load("gallery/RestPager");
        hand.WaitFor(static () => Global.setting.SaveStudyTimer > 0);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 540; i++)
            engine.Frame();
        var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        yield return new("nine seconds of study between two saves: allocated", bytes, "bytes", 0);

        double Opens(Action open)
        {
            var start = Stopwatch.GetTimestamp();
            open();
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds + app.Frame();
        }
    }
}
