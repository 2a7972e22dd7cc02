using System.Diagnostics;
using Zuzu;

namespace Bench;

/// <summary>The gate, the rest page, and what the study clock costs.</summary>
internal static class Limits
{
    public static IEnumerable<Figure> Figures()
    {
        using var app = new AppInWindow("gallery/RestPager");
        var engine = app.Visit.App.Engine;
        app.Frame();
        yield return new("the adult gate opens", Opens(static () => VerifyPager_New.Ask(static () => { })), "ms", 200);
        VerifyPager_New.simpleHide();

        MainManager.Instance.isUpdateOver = true;
        Global.setting.isSetStudyTime = false;
        SaveShareSDK.Make();
        app.Visit.Hand.Wait(10);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 600; i++)
            engine.Frame();
        yield return new("600 frames with the study clock: allocated", GC.GetAllocatedBytesForCurrentThread() - before, "bytes", 0);

        Global.setting.isSetStudyTime = true;
        yield return new("the rest page opens", Opens(static () => RestPager.Open().Rest()), "ms", 200);

        double Opens(Action open)
        {
            var start = Stopwatch.GetTimestamp();
            open();
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds + app.Frame();
        }
    }
}
