using School;
using Stage;
using Tests.Zuzu.Park;
using Zuzu;

namespace Tests.App;

/// <content>What must hold between the rooms, and the ways from one to the next.</content>
public sealed partial class MonthTest
{
    private const string Agreement = "LoadingPage/AgreementTip(Clone)/Tra/Button1";
    private const int LongestWayHome = 6, FramesBetweenChecks = 10;
    private const double LongestSilence = 2;
    private const string DayIsFull = "voice/MainPageUI/day-full";

    private static readonly string[] WayBackSigns = ["icons/back", "icons/home", "icons/close"];

    private readonly List<string> stations = [];
    private readonly HashSet<string> said = [];
    private readonly PriorityQueue<Action, (long Frame, int Number)> late = new();
    private readonly Random luck = new(TakingTurns.Seed);
    private int answers;

    private (long Energy, long Coin) Balance =>
        School.Store.Whole(() => School.Area<global::School.Areas.Energy>().Balance(Global.userInfo.UID));

    private static DateTimeOffset Moment(string date) => SchoolClock.Read(date)!.Value;

    /// <summary>Opens the app on a later day; who has not signed up is asked to agree each time.</summary>
    private void StartOn(string date, params string[] popups)
    {
        Restart(date);
        if (!Global.userInfo.IsRegister)
            Tap(Agreement);
        BeHome(popups);
    }

    private void Restart(string date)
    {
        Visit.StartAgain(at: Moment(date));
        AnswerLate();
        Watch();
    }

    /// <summary>School and disk take up to a second for each answer, and pages, time and taps go on meanwhile.</summary>
    private void AnswerLate()
    {
        late.Clear();
        Engine.PutOff = (owner, answer) =>
        {
            if (owner is WebView or VideoPlayer)
                answer(); // what these ask for comes in its order
            else
                late.Enqueue(answer, (Clock.Frame + luck.Next(Clock.FramesASecond), answers++));
        };
        Visit.Hand.AfterFrame += () =>
        {
            while (late.TryPeek(out _, out var due) && due.Frame <= Clock.Frame)
                late.Dequeue()();
        };
    }

    /// <summary>All month long no two tunes are heard at once.</summary>
    private void Watch()
    {
        var frame = 0;
        Visit.Hand.AfterFrame += () =>
        {
            if (++frame % FramesBetweenChecks != 0)
                return;
            var heard = Heard.ToList();
            Assert.True(heard.Count(IsMusic) <= 1, $"heard at once: {string.Join(", ", heard)}");
            said.UnionWith(heard.Where(static clip => clip.IsSpeech).Select(static clip => clip.Name));
        };
    }

    private static bool IsMusic(Clip clip) => clip.Name.StartsWith("music/", StringComparison.Ordinal);

    /// <summary>Looks at a page for a moment, and keeps its picture. A page for the child soon speaks.</summary>
    private void Station(string name, bool isSpoken = true)
    {
        said.Clear();
        Wait(2);
        stations.Add(name);
        Photograph($"month-{stations.Count:00}-{name}");
        Visit.Hand.WaitFor(() => said.Count > 0 || !isSpoken, LongestSilence, $"somebody who says what to do at {name}");
    }

    /// <summary>Closes the home page's pop-ups, these and no others, and finds nothing left of the room before.</summary>
    private void BeHome(params string[] popups)
    {
        foreach (var name in popups)
        {
            WaitFor(() => HomeIsAtRest || Popup != null);
            var popup = Popup;
            Assert.Equal($"{name}(Clone)", popup?.Name);
            Station(name);
            Tap($"{popup!.Tree().First(static part => part is { Showing: true, Name: "ButtonClose" or "Close" })}");
            WaitFor(() => popup.Removed);
        }
        WaitFor(() => HomeIsAtRest || Popup != null);
        Assert.Null(Popup?.Name);
        Wait(1);
        WaitFor(() => HasAllCome);
        var engine = Visit.App.Engine;
        Assert.Equal((1, false, false), (engine.Clock.Scale, engine.Screen.Portrait, ShowTip.Instance.IsWaiting));
        Assert.Equal(["music/home"], Heard.Where(IsMusic).Select(static clip => clip.Name));
        Assert.All(["btn_userinfo", "Btn_Game", "Places/Room"], door => Assert.True(Reaches(Find($"{Page}/{door}"))));
        Assert.Equal(Balance, ((long)Global.totalScore, (long)Global.userInfo.UserZqx));
    }

    private SceneObject? Popup =>
        Scenes.FindPath(Page) == null ? null : Notices.FirstOrDefault() ?? Scenes.First<PKGameTip>()?.Object;

    private bool Reaches(SceneObject? target) => Visit.Hand.FindSpot(target) != null;

    private void OpenFirstChapter()
    {
        Tap($"{Scenes.All<SectionCard>()[0].Object}");
        WaitFor(Cards);
    }

    /// <summary>As a child does that cannot read: by the arrows, houses and crosses.</summary>
    private void GoBackHome()
    {
        for (var steps = 0; Scenes.Active.Name != "MainPage" || WaysBack.Any() && Popup == null; steps++)
        {
            Assert.True(steps < LongestWayHome, $"the ways back do not lead home from {Scenes.Active.Name}");
            TakeWayBack();
        }
        BeHome();
    }

    private IEnumerable<SceneObject> WaysBack => Scenes.All<Button>().Select(static button => button.Object)
        .Where(static button => button.All<Picture>(hidden: false).Any(static sign => WayBackSigns.Contains(sign.Art?.Name)))
        .Where(button => Reaches(button) && !$"{button}".StartsWith(Page, StringComparison.Ordinal));

    private void TakeWayBack()
    {
        WaitFor(() => WaysBack.Any());
        TapAt(Visit.Hand.FindSpot(WaysBack.Last())!.Value);
        Wait(1.2);
        WaitFor(() => HasAllCome);
    }

    /// <summary>Nothing is on its way any more.</summary>
    private bool HasAllCome =>
        late.Count == 0 && !Engine.Busy && Scenes is { Coming: null, IsNew: false, Active.Name: not ("loading" or "lcloading") };

    private void AssertTopBar() => Assert.Equal($"{Balance.Energy}", Read(ParkTest.Energy));

    private void AssertGiftPage() =>
        Assert.Equal(($"{Balance.Energy}", $"{Balance.Coin}"), (Read($"{Gifts}/Energy/Text"), Read($"{Gifts}/Coin/Text")));
}
