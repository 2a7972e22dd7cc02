using System.Numerics;
using Stage;

namespace Bench;

/// <summary>The tools of exercises under a moving finger.</summary>
internal static class Tools
{
    private const int Finger = 1;

    public static IEnumerable<Figure> Measure()
    {
        yield return new("a weight over the turning beam: 95 of 100 frames below", DragWeight(), "ms", 8);
        yield return new("a stroke of 1,000 points grows: 95 of 100 frames below", Paint(), "ms", 8);
    }

    private static double DragWeight()
    {
        using var app = new AppInWindow("gallery/exercises/NimboBalance");
        var (hand, input) = (app.Visit.Hand, app.Visit.App.Engine.Input);
        hand.Tap("Room/Again");
        hand.Wait(8);
        var panel = app.Scenes.FindPath("Room/Panel")!;
        panel.FindDeep("Image_balance")!.TurnTo(6, 0.7).From(-6).Legs(-1);
        input.Down(Finger, panel.FindDeep("Weight0")!.ScreenAt);
        Frames(app, 60, Sweep);
        return Frames(app, 300, Sweep)[285];

        static Vector2 Sweep(int frame) => new(960 + 700 * MathF.Sin(frame / 40f), 700);
    }

    private static double Paint()
    {
        using var app = new AppInWindow("gallery/exercises/Painter");
        app.Frame();
        app.Visit.App.Engine.Input.Down(Finger, Loops(0));
        for (var point = 0; point < 1000; point++)
        {
            app.Visit.App.Engine.Input.Move(Finger, Loops(point));
            app.Visit.Hand.Frame();
        }
        return Frames(app, 200, frame => Loops(1000 + frame))[190];

        static Vector2 Loops(int point) => new(960 + 700 * MathF.Sin(point / 70f), 470 + 330 * MathF.Sin(point / 23f));
    }

    /// <summary>The milliseconds of each frame while the finger goes its way, shortest first.</summary>
    private static double[] Frames(AppInWindow app, int count, Func<int, Vector2> way) => [.. Enumerable.Range(0, count).Select(frame =>
    {
        app.Visit.App.Engine.Input.Move(Finger, way(frame));
        return app.Frame();
    }).Order()];
}
