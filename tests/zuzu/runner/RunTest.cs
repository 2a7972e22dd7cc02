using System.Numerics;
using Stage;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu.Runner;

/// <summary>A test that plays the runner by its keys.</summary>
public abstract class RunTest : SampleChildTest
{
    protected const string Hud = "Parkour/Canvas_UI";
    protected const string EndPanel = $"{Hud}/GameOverPanel";

    protected static PlayerCtrl Child => ParkourGlobalData.nowPlayerCtrl!;

    protected static List<Parkour_Role> Racers => ParkourGlobalData.list_parkourRole;

    protected static bool IsOver => ParkourGlobalData.nowGameState == GameStateType.Over;

    /// <summary>The digits that the child has to type now, into its question or into a panel.</summary>
    protected static string Solution =>
        Child.list_OtherTextMeshs != null ? string.Concat(SpecialQuestionBank.Instance.Answer_table)
        : Child.NowQuestionInfo.isTogetherInput == "1" ? Child.NowQuestionInfo.list_strAns[0]
        : string.Concat(Child.NowQuestionInfo.list_strAns);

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

    protected void WaitForKeys()
    {
        WaitFor(() => ParkourGlobalData.IsPlaying);
        Wait(0.6);
    }

    protected void Press(string digits)
    {
        foreach (var digit in digits)
            Tap($"{Hud}/NumKeyboard_1b/{digit}");
    }

    /// <summary>Answers so many questions right, each as soon as the keys take it.</summary>
    protected void Answer(int questions = 1)
    {
        for (var left = questions; left > 0 && Child.CanAnswer; left--)
        {
            var number = Child.QuestionCount;
            WaitFor(() => !Sees($"{Hud}/MaskImage") && Sees($"{Hud}/NumKeyboard_1b"));
            Press(Solution);
            WaitFor(() => Child.QuestionCount != number || !Child.CanAnswer);
        }
    }

    /// <summary>Answers all that is left, and waits for the end panel.</summary>
    protected void Win()
    {
        Answer(ParkourGlobalData.AllQuestionCount);
        WaitLongFor(() => Sees(EndPanel));
        Assert.True(Sees($"{EndPanel}/Victory"));
    }

    /// <summary>Taps a point of the screen, whatever lies there.</summary>
    protected void TapAt(Vector2 spot)
    {
        Visit.App.Engine.Input.Down(1, spot);
        Visit.Hand.Frame();
        Visit.App.Engine.Input.Up(1, spot);
        Visit.Hand.Frame();
    }

    protected void WaitLongFor(Func<bool> condition) => Visit.Hand.WaitFor(condition, 1200);

    protected static string Wrong(char digit) => $"{(digit - '0' + 1) % 10}";
}
