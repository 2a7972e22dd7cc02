using System.Numerics;
using School;
using Stage;
using Tests.Zuzu.Park;
using Zuzu;

namespace Tests.App;

/// <content>What must hold between the rooms, and the ways from one to the next.</content>
public sealed partial class MonthTest
{
    private const string Agreement = "LoadingPage/AgreementTip(Clone)/Tra/Button1";
    private const int MostPopups = 3, LongestWayHome = 6;

    private static readonly string[] WayBackSigns = ["icons/back", "icons/home", "icons/close"];

    /// <summary>The lines that were spoken since the last station.</summary>
    private readonly HashSet<string> said = [];

    private int stations;

    private (long Energy, long Coin) Balance =>
        School.Store.Whole(() => School.Area<global::School.Areas.Energy>().Balance(Global.userInfo.UID));

    private IEnumerable<string> Heard =>
        Scenes.All<SoundSource>().SelectMany(static source => source.Heard).Select(static clip => clip.Name);

    private static DateTimeOffset Moment(string date) => SchoolClock.Read(date)!.Value;

    private readonly System.Diagnostics.Stopwatch sw = System.Diagnostics.Stopwatch.StartNew();
    private void Log(string text) => File.AppendAllText("/tmp/month/log", $"{sw.Elapsed.TotalSeconds:0} {text}\n");
    private readonly HashSet<string> both = [];

    private void StartOn(string date)
    {
        Restart(date);
        if (!Global.userInfo.IsRegister)
            Tap(Agreement);
        BeHome();
    }

    private void Restart(string date)
    {
        Log("== " + date);
        Visit.StartAgain(at: Moment(date));
        Watch();
    }

    private void Watch() => Visit.Hand.AfterFrame += () =>
    {
        var voices = Heard.Where(static name => name.Contains("voice/") || name.Contains('.')).ToList();
        said.UnionWith(voices);
        if (voices.Count > 1 && both.Add(string.Join(" + ", voices)))
            Log("TOGETHER " + string.Join(" + ", voices));
        var music = Heard.Where(static name => name.StartsWith("music/")).ToList();
        if (music.Count > 1 && both.Add(string.Join(" + ", music)))
            Log("MUSIC " + string.Join(" + ", music));
    };

    /// <summary>Looks at a page for a moment, and keeps its picture. A page for the child has spoken by then.</summary>
    private void Station(string name, bool isSpoken = true)
    {
        said.Clear();
        Wait(2);
        Photograph($"month-{++stations:00}-{name}");
        Log($"{stations} {name} {(isSpoken && said.Count == 0 ? "SILENT" : "")} {string.Join(' ', said)} | {string.Join(' ', Heard.Where(n => n.StartsWith("music")))}");
    }

    /// <summary>Closes the home page's pop-ups as they come, and finds nothing left of the room before.</summary>
    private void BeHome()
    {
        var popups = new List<string>();
        WaitFor(() => Scenes.Active.Name == "MainPage");
        for (WaitFor(() => HomeIsAtRest || Popup != null); Popup is { } popup; WaitFor(() => HomeIsAtRest || Popup != null))
        {
            popups.Add(popup.Name);
            Station("pop-up");
            Tap($"{popup.Tree().First(static part => part is { Showing: true, Name: "ButtonClose" or "Close" })}");
            WaitFor(() => popup.Removed);
        }
        Wait(1);
        var engine = Visit.App.Engine;
        Log($"home: {string.Join(',', popups)} | {string.Join(' ', Heard)} | {Balance} {Global.totalScore} {Global.userInfo.UserZqx} | {string.Join(' ', Scenes.Roots.Where(r => r.Showing && r.All<Picture>(hidden: false).Count > 0).Select(r => r.Name))}");
        Assert.InRange(popups.Count, 0, MostPopups);
        Assert.Equal((1, false, false), (engine.Clock.Scale, engine.Screen.Portrait, ShowTip.Instance.IsWaiting));
        Assert.Equal(["music/home"], Heard.Where(static name => name.StartsWith("music/", StringComparison.Ordinal)));
        Assert.All(["btn_userinfo", "Btn_Game", "Places/Room", "Places/Monster"], door => Assert.True(Reaches(Find($"{Page}/{door}"))));
    }

    private SceneObject? Popup => Scenes.FindPath(Page) == null ? null : Notices.FirstOrDefault() ?? Scenes.First<PKGameTip>()?.Object;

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
        .Where(static button => button.All<Picture>(hidden: false).Any(static picture => WayBackSigns.Contains(picture.Art?.Name)))
        .Where(button => Reaches(button) && !$"{button}".StartsWith(Page, StringComparison.Ordinal));

    private void TakeWayBack()
    {
        WaitFor(() => WaysBack.Any());
        var way = WaysBack.Last();
        Log($"  back: {way}");
        TapAt(Visit.Hand.FindSpot(way)!.Value);
        Wait(1.2);
        WaitFor(() => Scenes.Coming == null && Scenes.Active.Name is not ("loading" or "lcloading"));
    }

    private void TapAt(Vector2 spot)
    {
        Visit.App.Engine.Input.Down(1, spot);
        Visit.Hand.Frame();
        Visit.App.Engine.Input.Up(1, spot);
        Visit.Hand.Frame();
    }

    private void AssertTopBar() => Assert.Equal($"{Balance.Energy}", Read(ParkTest.Energy));

    private void AssertGiftPage() =>
        Assert.Equal(($"{Balance.Energy}", $"{Balance.Coin}"), (Read($"{Gifts}/Energy/Text"), Read($"{Gifts}/Coin/Text")));
}
