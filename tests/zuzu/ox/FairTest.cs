using School;
using Stage;
using Tests.App;
using Tests.Zuzu.Park;
using Zuzu;

namespace Tests.Zuzu.Ox;

/// <summary>A test that walks from the home page to the festival of the Ox, on one of its open days.</summary>
public abstract class FairTest : ParkTest
{
    internal const string Entry = "Park/LC_CattleTask/Page", Door = $"{Entry}/btn_cattle";
    internal const string Fair = "Park/LC_CattleActivity/Page", Ranking = $"{Fair}/Ranking", Envelopes = $"{Fair}/Envelopes";
    internal const string Start = $"{Fair}/Stall/btn_goto", ShareButton = $"{Fair}/Stall/btn_share";
    internal const string CloseError = "ErrorShare/Question/Panel_Result/btnCancel";

    protected FairTest()
    {
        BeginOn("2027-03-16 10:00");
        Settings = settings => settings with { Sharing = Sharing, Browser = Browser };
    }

    protected StandInSharing Sharing { get; } = new();
    protected StandInBrowser Browser { get; } = new();

    protected static string Said => AudioManager.Instance.UIAudioSource.Clip?.Name ?? "";

    protected string Firecrackers => Read($"{Fair}/Stall/txt_amount");

    /// <summary>What the top bar shows: energy, Oxen, Ox energy.</summary>
    protected string Totals =>
        $"{Read(Energy)} {Read("LC_TopAmountBar/Counters/Cattle/Text")} {Read("LC_TopAmountBar/Counters/Luck/Text")}";

    protected void BeginOn(string date) => StartDate = SchoolClock.Read(date)!.Value;

    protected void OpenEntry(ScreenShape shape = ScreenShape.Wide)
    {
        EnterAs(SampleChild, shape);
        WalkToEntry();
    }

    protected void OpenFair(ScreenShape shape = ScreenShape.Wide)
    {
        OpenEntry(shape);
        PassDoor();
    }

    /// <summary>From the home page.</summary>
    protected void WalkToEntry()
    {
        WaitFor(() => NoticesAreOver);
        Tap($"{Page}/Btn_Game");
        Wait(0.5);
        Tap($"{Gate}/Menu/Image_Ox");
        Wait(0.2);
    }

    protected void PassDoor()
    {
        Tap(Door);
        Wait(0.5);
    }

    /// <summary>A new hall, with all that the school knows by now.</summary>
    protected void ComeAgain()
    {
        Scenes.Load("LC_Hall");
        Wait(0.5);
        Tap($"{Gate}/Menu/Image_Ox");
        PassDoor();
    }

    /// <summary>Spends a firecracker, and waits until the quiz lies over the page.</summary>
    protected OxRun StartRun()
    {
        Tap(Start);
        return InQuiz();
    }

    protected OxRun InQuiz()
    {
        WaitFor(OxRun.Hud);
        return new(Visit);
    }

    /// <summary>Waits until the page is back, and tells what the run has brought.</summary>
    protected OXRoleValue Result()
    {
        WaitFor(Fair);
        Wait(0.3);
        Assert.Null(Scenes.Cover);
        return LC_CattleActivity.Instance.redPacketDate;
    }

    protected void ComeBackWith(int red, int gold, double dawdling = 0)
    {
        Win(red, gold, dawdling).Continue();
        Result();
    }

    /// <summary>Plays and wins a quiz that is cut down to so many easy and hard sums, up to its end panel.</summary>
    protected OxRun Win(int red, int gold, double dawdling = 0)
    {
        static string Cell(int count) => count > 0 ? $"{count}" : "";
        OXCsv_QuestionInfo.Instance.LoadConfig(new List<OX_QuestionAttribute>
        {
            new()
            {
                QGrade = OX_GlobalData.TrueStudyStage, QLevel = 1, Easy_QId = "1003", Easy_QCount = Cell(red), Easy_QTime = "20",
                Hard_QId = "1001", Hard_QCount = Cell(gold), Hard_QTime = "20",
            },
        });
        var run = StartRun();
        run.WaitForKeys();
        Wait(dawdling);
        return run.Win();
    }

    protected List<string> OpenEnvelopes() => new RedEnvelopes(Visit).Open();

    protected void TakeEnvelopes() => new RedEnvelopes(Visit).Take();
}
