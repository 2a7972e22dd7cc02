using Stage;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu.Runner;

/// <summary>A test that plays the runner by its keys.</summary>
public abstract class RunTest : SampleChildTest
{
    protected const string Hud = ParkRun.Hud, EndPanel = ParkRun.EndPanel;

    protected static PlayerCtrl Child => ParkourGlobalData.nowPlayerCtrl!;

    protected static List<Parkour_Role> Racers => ParkourGlobalData.list_parkourRole;

    protected static bool IsOver => ParkourGlobalData.nowGameState == GameStateType.Over;

    protected static string Solution => ParkRun.Solution;

    /// <summary>Starts the app with a run at a step of a room, and waits for its first question.</summary>
    protected void Begin(int room = 0, int step = 0)
    {
        Open("gallery");
        Enter(room, step);
        WaitForKeys();
    }

    /// <summary>Goes into a new run from wherever the app is.</summary>
    protected void Enter(int room = 0, int step = 0)
    {
        var park = LC_PersistentData.Instance;
        park.InitRoomProgressData(LC_RoomProgressInfo.ReadTable());
        park.RoomProgressMgr!.ProgressTable.Clear();
        park.RoomProgressMgr.ProgressTable.AddRange(Enumerable.Range(0, 6).Select(_ => new[] { step, step }));
        park.RoomLevel = room;
        Scenes.Load("Game_Parkour");
        Wait(0.1);
    }

    protected void WaitForKeys() => new ParkRun(Visit).WaitForKeys();
    protected void Press(string digits) => new ParkRun(Visit).Press(digits);
    protected void Answer(int questions = 1) => new ParkRun(Visit).Answer(questions);
    protected void Win() => new ParkRun(Visit).Win();

    protected void WaitLongFor(Func<bool> condition) => Visit.Hand.WaitFor(condition, ParkRun.LongestRun);

    protected static string Wrong(char digit) => $"{(digit - '0' + 1) % 10}";
}
