using System.Diagnostics;
using Zuzu;

namespace Bench;

/// <summary>The pages at the end of a lesson and the plan: how fast they open, and the frames of the award's show.</summary>
internal static class Award
{
    private const int FramesOfTheShow = 600;

    public static IEnumerable<Figure> Measure()
    {
        using var app = new AppInWindow("gallery/LessonEnd");
        app.Visit.Hand.Tap("Try/Enter");
        app.Agree();
        app.Visit.Hand.WaitFor("Try/Open");
        yield return Opening("end screen", () => NewOverUI.simpleShow());
        yield return Opening("what next?", () => OverPanelUI.simpleShow());
        yield return Opening("what next? of an older package", () => NewContinuePanel.simpleShow());
        yield return Opening("plan, without weeks", () => PlanOfLearnPager.simpleShow());
        foreach (var part in GameManager.Instance!.Levels)
            part.AddPoints(part.scoretarget);
        yield return Opening("award", () => NewOverAwarkUI.simpleShow());
        var frames = Enumerable.Range(0, FramesOfTheShow).Select(_ => app.Frame()).Order().ToList();
        yield return new("  its show: 95 of 100 frames below", frames[frames.Count * 95 / 100], "ms", 8);

        Figure Opening(string page, Action open)
        {
            app.Open("gallery/Keypad");
            var time = Stopwatch.StartNew();
            open();
            return new($"{page}: opens", time.Elapsed.TotalMilliseconds + app.Frame(), "ms", 300);
        }
    }
}
