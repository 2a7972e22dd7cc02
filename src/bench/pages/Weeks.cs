/*
 * Moves the list a 900th of its way before each frame and reports the time that 95 percent of the
 * frames stay below, with the move included.
 */
using Stage;

namespace Bench;

/// <summary>The week log, scrolled through its 200 rows.</summary>
internal static class Weeks
{
    private const int Frames = 900;

    public static IEnumerable<Figure> Measure()
    {
        using var app = new AppInWindow("gallery/WeekLog");
        app.Visit.Hand.Wait(1);
        var list = app.Scenes.First<LongList>()!.Area!;
        var frames = Enumerable.Range(1, Frames).Select(frame =>
        {
            var time = System.Diagnostics.Stopwatch.StartNew();
            // Frames count from 1, so the place ends at exactly 0.
            list.Place = new(0, 1 - (float)frame / Frames);
            return time.Elapsed.TotalMilliseconds + app.Frame();
        }).Order().ToList();
        yield return new("week log: 95 of 100 frames while it scrolls", frames[Frames * 95 / 100], "ms", 8);
    }
}
