using School;
using Stage;
using Tests.Zuzu.Park;
using Zuzu;

namespace Tests.Zuzu.Contest;

/// <summary>A test in the week of a contest. It begins on a sample child's home page.</summary>
public abstract class ContestTest : ParkTest
{
    /// <summary>A Friday with an ordinary contest, and one with a final.</summary>
    internal const string Friday = "2027-03-05 10:00", FinalFriday = "2027-03-26 10:00";

    internal const string Notice = "WorldsManager/PKGameTip(Clone)";
    internal const string Room = "Park/LC_PKRoom", Booth = $"{Gate}/Menu/Image_Pk", Api = "/api/parkour_contest";
    internal const string StartButton = $"{Room}/Btn_Game", Complete = "LC_PKComplete";

    protected PKRace Race => new(Visit);

    protected string OwnLine => Read($"{Room}/Image_Rank/rank/userinfo/textScore");

    protected void ComeHomeOn(string when, string phone = SampleChild, ScreenShape shape = ScreenShape.Wide)
    {
        StartDate = SchoolClock.Read(when)!.Value;
        EnterAs(phone, shape);
        Store.Guide = 10;
    }

    /// <summary>Comes home again on a later day.</summary>
    protected void ReturnOn(string when)
    {
        School.Clock.MoveTo(SchoolClock.Read(when)!.Value);
        NetTimeManager.Instance.SetTime($"{School.Clock.Seconds}");
        Scenes.Load("MainPage");
        Wait(1);
    }

    protected void WalkToGate()
    {
        WaitFor(() => NoticesAreOver);
        Tap($"{Page}/Btn_Game");
        WaitFor(Booth);
        Wait(0.3);
    }

    protected void WalkToRoom()
    {
        WalkToGate();
        Tap(Booth);
        Wait(0.3);
    }

    /// <summary>Walks into the room and starts a race of one sum a level.</summary>
    protected void StartShortRace()
    {
        WalkToRoom();
        var row = PK_QuestionMgr.RowOf(Get<LC_PKRoom>(Room).GetQuestionID())!;
        row.QCount_1 = row.QCount_2 = row.QCount_3 = "1";
        Tap(StartButton);
    }

    /// <summary>From the result panel.</summary>
    protected void ReturnToContest()
    {
        Tap($"{Complete}/btn_goto");
        WaitFor($"{Room}/Image_Rank/rank");
    }

    /// <summary>Tells the school of a try without running it; one without a time is quit.</summary>
    protected void HaveTried(int score, double seconds)
    {
        Enter();
        var game = Ask($"{Api}/user_start_contest/", [])!.Int("id");
        Ask($"{Api}/parkour_contest_result/", new()
        {
            ["parkour_contest_result_id"] = game,
            ["result"] = score,
            ["time_used"] = seconds,
            ["is_win"] = seconds > 0 ? 1 : 0,
        });
    }

    /// <summary>The words of the button that a tap in the middle of the room would reach.</summary>
    protected string Offer => Read(new[] { "Btn_GetAward", "Btn_GameOver", "Btn_GameTime", "Btn_Game" }
        .Select(static name => $"{Room}/{name}/Text").First(Sees));

    /// <summary>By the school's books.</summary>
    protected int TriesSpent() => Enter()["parkour_contest_result"].Count;

    private JsonData Enter() => Ask($"{Api}/user_contest_info/",
        new() { ["parkour_contest_session"] = WeeklyContest.Current!.Id, ["parkour_contest_schedule"] = 1 })!;
}
