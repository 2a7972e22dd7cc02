/*
 * Takes one window through the mascot's room in a fixed order: home page, entry, standing still, a
 * drag, lightning, then ten trips home and back. Go changes the scene and times it, Frames runs
 * and sorts frames, and ComeAgain joins both into a visit that ends with the working set of the
 * process. Each step builds on the scene the one before it left.
 */
using System.Diagnostics;
using Zuzu;

namespace Bench;

/// <summary>The mascot's room: the way in, its busiest frames, and what ten visits leave behind.</summary>
internal static class MascotRoom
{
    private const int Finger = 1, Visits = 10;
    private const string Home = "WorldsManager/MainPageUI";

    public static IEnumerable<Figure> Figures()
    {
        using var app = new AppInWindow();
        var (hand, input) = (app.Visit.Hand, app.Visit.App.Engine.Input);
        hand.AfterFrame = null; // what the hand waits for is neither drawn nor paced
        app.Agree();
        hand.WaitFor(Home);
        Global.CanRest = false;
        Frames(app, 60);
        yield return new("mascot's room: from the tap at home", Go(app, "VavarAvur", "Room"), "ms", 500);
        hand.WaitFor(() => app.Scenes.First<VavarAvur>()!.canClick);
        Frames(app, 60);
        yield return new("  allocated while the mascot stands", Allocated(app), "bytes a frame", 0);

        input.Down(Finger, new(960, 80));
        // Swings x between 160 and 1760, once in about 188 frames (2π · 30). Index 285 of the 300
        // sorted times is the 95 percent mark.
        var dragged = Frames(app, 300, frame => input.Move(Finger, new(960 + 800 * MathF.Sin(frame / 30f), 80)));
        input.Up(Finger, new(960, 80));
        yield return new("  dragged: 95 of 100 frames below", dragged[285], "ms", 8);
        hand.Tap("Room/Objs/Card1");
        yield return new("  lightning: 95 of 100 frames below", Frames(app, 600)[570], "ms", 8);

        // ToList makes the ten visits happen once, here. Growth counts from the second: 300 MB
        // then and 315 MB at the end give 5 %.
        var held = Enumerable.Range(0, Visits).Select(_ => ComeAgain(app)).ToList();
        yield return new("  memory in use after ten visits", held[^1], "MB", 350);
        yield return new("  more than after the second", (held[^1] / held[1] - 1) * 100, "%", 10);
    }

    private static double ComeAgain(AppInWindow app)
    {
        Go(app, "MainPage", Home);
        Frames(app, 30);
        Go(app, "VavarAvur", "Room");
        Frames(app, 30);
        return Environment.WorkingSet / 1e6;
    }

    /// <summary>
    /// The path must be one that the scene being left lacks, or the loop would end after its first
    /// frame.
    /// </summary>
    private static double Go(AppInWindow app, string scene, string path)
    {
        var watch = Stopwatch.StartNew();
        app.Visit.App.Engine.Post(() => MainPageUI.LoadNextScene(scene));
        do
            app.Frame();
        while (app.Scenes.FindPath(path) == null);
        app.Frame();
        return watch.Elapsed.TotalMilliseconds;
    }

    private static double Allocated(AppInWindow app)
    {
        const int Count = 120;
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < Count; frame++)
            app.Frame();
        // The cast keeps fractions: 60 bytes over 120 frames are 0.5, not 0.
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Count;
    }

    /// <summary>The milliseconds of each frame, shortest first.</summary>
    private static double[] Frames(AppInWindow app, int count, Action<int>? before = null) =>
    [
        .. Enumerable.Range(0, count).Select(frame =>
        {
            before?.Invoke(frame);
            return app.Frame();
        }).Order(),
    ];
}
