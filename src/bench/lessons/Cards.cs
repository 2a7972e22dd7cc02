using System.Diagnostics;
using Stage;

namespace Bench;

/// <summary>The cards of a lesson, from the tap that fills them until their file is there.</summary>
internal static class Cards
{
    public static IEnumerable<Figure> Measure()
    {
        using var app = new AppInWindow("gallery/Cards");
        app.Visit.Hand.Tap("Try/Enter");
        app.Agree();
        app.Visit.Hand.WaitFor("Try/Open");
        yield return new("first card: filled, drawn and written", Make(app, "Lesson"), "ms", 400);
        foreach (var card in new[] { "Lesson", "Teacher", "Free", "Practice" })
            yield return new($"  later: {card}",
                Enumerable.Range(0, 5).Select(_ => Make(app, card)).Order().ElementAt(2), "ms", 400);
    }

    private static double Make(AppInWindow app, string card)
    {
        var share = app.Scenes.FindPath("Try/Share")!;
        share.Visible = false;
        var time = Stopwatch.StartNew();
        app.Scenes.FindPath($"Try/Open/{card}")!.Get<Button>()!.Click();
        while (!share.Visible && time.Elapsed.TotalSeconds < 20)
            app.Frame();
        return time.Elapsed.TotalMilliseconds;
    }
}
