using Stage;
using Zuzu;

namespace Bench;

/// <summary>The park's hall: the way there, and its rooms and their steps while they scroll.</summary>
internal static class Hall
{
    public static IEnumerable<Figure> Figures()
    {
        using var app = new AppInWindow();
        app.Agree();
        app.Visit.Hand.WaitFor("WorldsManager/MainPageUI");
        Frames(app, 60);
        LC_PersistentData.Instance.Guide = 1;
        yield return new("park: from the tap at home to the child's record",
            Time(app, static () => MainPageUI.LoadNextScene("LC_Hall"), static () => LC_PersistentData.Instance.SelfInfo != null),
            "ms", 500);
        app.Visit.Hand.Tap("Park/LC_PKHall/Menu/Image_Game");
        var rooms = LC_GameHall.Instance.Finger.Above<ScrollArea>()!;
        yield return new("  the rooms scroll: 95 of 100 frames below", Scroll(app, rooms), "ms", 8);
        app.Visit.App.Engine.Post(() => LC_GameHall.Instance.EnterRoom(rooms.Content!.Children[0]));
        yield return new("  a room fills: 95 of 100 frames below", Frames(app, 300).Order().ElementAt(285), "ms", 8);
        var steps = app.Scenes.First<LC_ProgressListView>()!.Object.All<ScrollArea>()[0];
        yield return new("  a room's steps scroll: 95 of 100 frames below", Scroll(app, steps), "ms", 8);
    }

    public static double Time(AppInWindow app, Action action, Func<bool> isDone)
    {
        app.Visit.App.Engine.Post(action);
        var time = app.Frame();
        while (!isDone())
            time += Math.Max(16, app.Frame());
        return time + app.Frame();
    }

    public static double Scroll(AppInWindow app, ScrollArea list)
    {
        var times = new List<double>();
        foreach (var speed in (float[])[1800, -1800, 1800, -1800, 1800])
        {
            list.Velocity = list.Sideways ? new(-speed, 0) : new(0, speed);
            times.AddRange(Frames(app, 60));
        }
        return times.Order().ElementAt(times.Count * 95 / 100);
    }

    private static List<double> Frames(AppInWindow app, int count) => [.. Enumerable.Range(0, count).Select(_ => app.Frame())];
}
