using System.Diagnostics;
using Zuzu;

namespace Bench;

/// <summary>Rounds through the park: how soon its room is there, the podium's frames, and what ten rounds leave behind.</summary>
internal static class Rounds
{
    private const int Count = 10;
    private const double LongestRun = 600, LongestChange = 30;

    public static IEnumerable<Figure> Figures()
    {
        using var app = new AppInWindow();
        app.Visit.Hand.AfterFrame = null; // what the hand waits for is neither drawn nor paced
        EnterHall(app);
        var opening = Time(app, static () => LC_LevelManager.Instance.FastOpenRoom(isUnlockCharacter: false), static () => true);
        yield return new("park: from the hall to a room", opening, "ms", 200);

        var (podium, back, held) = (new List<double>(), new List<double>(), new List<double>());
        for (var round = 0; round < Count; round++)
        {
            RunToPodium(app);
            podium.AddRange(Enumerable.Range(0, 90).Select(_ => app.Frame()));
            back.Add(Time(app, static () => LC_RankRoom.Instance.BackGameRoom(isUnlockCharacter: false), static () => LC_Room.Inst != null));
            held.Add(Environment.WorkingSet / 1e6);
        }
        yield return new("  podium: 95 of 100 frames below", podium.Order().ElementAt(podium.Count * 95 / 100), "ms", 8);
        yield return new("  from the podium back to the room, at the slowest", back.Max(), "ms", 1000);
        yield return new("  memory in use after ten rounds", held[^1], "MB", 350);
        yield return new("  more than after the second", (held[^1] / held[1] - 1) * 100, "%", 10);
    }

    private static void EnterHall(AppInWindow app)
    {
        app.Agree();
        app.Visit.Hand.WaitFor("WorldsManager/MainPageUI");
        (LC_PersistentData.Instance.Guide, Global.CanRest) = (10, false);
        Time(app, () => app.Scenes.Load("LC_Hall"), static () => LC_PersistentData.Instance.SelfInfo != null);
    }

    /// <summary>The child gives each answer at once; nothing is drawn on the way.</summary>
    private static void RunToPodium(AppInWindow app)
    {
        Skip(app, static () => LC_Room.Instance.current_btn_state == LC_Room.Btn_Begin_State.Begin);
        Time(app, LC_Room.Instance.BeginGame, () => app.Scenes.Active.Name != "LC_Hall");
        Skip(app, static () => ParkourGlobalData.IsPlaying);
        app.Frame();
        var child = ParkourGlobalData.nowPlayerCtrl!;
        app.Visit.Hand.WaitFor(() =>
        {
            if (child is { CanAnswer: true, RoleState: RoleStateType.idleRun })
                child.RoleAnsRight();
            return ParkourGlobalData.nowGameState == GameStateType.Over;
        }, LongestRun);
        Time(app, Parkour_SceneManager.Instance.GameOver, static () => true);
    }

    private static void Skip(AppInWindow app, Func<bool> until) => app.Visit.Hand.WaitFor(until);

    /// <summary>Milliseconds from an action to the end of the first frame that shows what it leads to.</summary>
    private static double Time(AppInWindow app, Action action, Func<bool> isThere)
    {
        var watch = Stopwatch.StartNew();
        app.Visit.App.Engine.Post(action);
        do
            app.Frame();
        while (!isThere() && watch.Elapsed.TotalSeconds < LongestChange);
        return isThere() ? watch.Elapsed.TotalMilliseconds : throw new TimeoutException($"stuck in {app.Scenes.Active.Name}");
    }
}
