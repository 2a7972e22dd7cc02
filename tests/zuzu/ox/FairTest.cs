using School;
using Stage;
using Tests.App;
using Tests.Zuzu.Park;
using Zuzu;

namespace Tests.Zuzu.Ox;

/// <summary>A test that walks from the home page to the festival of the Ox, on one of its open days.</summary>
public abstract class FairTest : ParkTest
{
    protected const string Entry = "Park/LC_CattleTask/Page", Door = $"{Entry}/btn_cattle";
    protected const string Fair = "Park/LC_CattleActivity/Page", Ranking = $"{Fair}/Ranking", Envelopes = $"{Fair}/Envelopes";
    protected const string Start = $"{Fair}/Stall/btn_goto", ShareButton = $"{Fair}/Stall/btn_share";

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

    /// <summary>For tests of what follows a run: spends a firecracker and brings back a result, without the quiz.</summary>
    protected void ComeBackWith(int red, int gold, float seconds = 100)
    {
        LC_HttpMgr.Instance.PostUseFirecrackerData();
        Wait(0.2);
        LC_CattleActivity.Instance.GameBack(new() { redCount = red, goldCount = gold, time = seconds });
        Wait(0.2);
    }

    /// <summary>Taps until all are open, and tells the counter after each tap.</summary>
    protected List<string> OpenEnvelopes()
    {
        var left = new List<string>();
        while (!Sees($"{Envelopes}/btn_close"))
        {
            Tap($"{Envelopes}/btn_redPacket");
            Wait(0.65);
            left.Add(Read($"{Envelopes}/Counter/Text"));
            WaitFor(() => Sees($"{Envelopes}/btn_close") || Get<Picture>($"{Envelopes}/btn_redPacket").TakesHits);
        }
        return left;
    }

    protected void TakeEnvelopes()
    {
        OpenEnvelopes();
        Tap($"{Envelopes}/btn_close");
        Wait(1);
    }
}
