using System.Numerics;
using Zuzu;

namespace Bench;

/// <summary>Frames while the juicer runs and the cannon fires, and how soon the scenes of such games are there.</summary>
internal static class Games
{
    private static readonly string[] scenes =
    [
        "Juice_Part2_1", "Juice_Part3_1", "Write69_ToggleSelect2", "Compare_part9_1", "Bridge_Part6_3", "Pattern_Part7_5",
        "Place_Part8_1", "Place_Part8_4",
    ];

    public static IEnumerable<Figure> Measure()
    {
        yield return new("the juicer runs: 95 of 100 frames below", Juicing(), "ms", 8);
        yield return new("the cannon fires: 95 of 100 frames below", Firing(), "ms", 8);
        using var app = new AppInWindow("gallery/Keypad");
        var slowest = scenes.Max(scene => Load(app, scene));
        yield return new("slowest of eight games: from the load to its first frame", slowest, "ms", 500);
    }

    private static double Juicing()
    {
        const string board = "Canvas_Part2_1/Part_Drag";
        using var app = Ready("Juice_Part2_1");
        var hand = app.Visit.Hand;
        for (var fruit = 0; fruit < 2; fruit++)
            hand.Drag($"{board}/Image_Wait/{fruit}/Drag_Image(Clone)", $"{board}/Image_Grid/0");
        hand.Drag("Canvas_Part2_1/Other/JuicerGroup/Image_juicer/SuanPanGroup/0/DownBead/MoveGroup/1", new Vector2(0, 90));
        hand.Wait(1);
        hand.Tap("UIMenuControl/Btn_Submit");
        return Slow(app, 640);
    }

    private static double Firing()
    {
        using var app = Ready("Compare_part9_1");
        var answer = app.Scenes.First<Canvas_part9_1>()!.Current!.taskAnswer;
        app.Visit.Hand.Tap($"{app.Scenes.FindPath("Canvas_part9_1/GameGroup/Emitter")!.Children[(int)answer]}");
        return Slow(app, 400);
    }

    /// <summary>All has been said and shown, and it is the child's turn.</summary>
    private static AppInWindow Ready(string scene)
    {
        var app = new AppInWindow(scene);
        app.Visit.Hand.Wait(12);
        app.Visit.Hand.WaitFor(static () => !UIMenuControl.Instance.IsMasked);
        app.Frame();
        return app;
    }

    private static double Slow(AppInWindow app, int frames) =>
        Enumerable.Range(0, frames).Select(_ => app.Frame()).Order().ElementAt(frames * 95 / 100);

    private static double Load(AppInWindow app, string scene)
    {
        app.Scenes.Load(scene);
        var time = 0.0;
        while (app.Scenes.Active.Name != scene)
            time += app.Frame();
        return time + app.Frame();
    }
}
