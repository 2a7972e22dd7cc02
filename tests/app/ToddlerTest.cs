using System.Numerics;
using Stage;
using Start;
using Zuzu;

namespace Tests.App;

/// <summary>A toddler gets hold of the app: nothing raises, and afterwards somebody who knows the buttons still finds the way home.</summary>
public sealed partial class ToddlerTest : SampleChildTest
{
    private const int Touches = 250, MostSteps = 100;
    private const int Wrist = 2;

    /// <summary>Where the toddler begins, and how one gets there from the home page.</summary>
    private static readonly Dictionary<string, Action<ToddlerTest>> Places = new()
    {
        ["home"] = static _ => { },
        ["recommendations"] = static test =>
        {
            test.WaitFor(() => test.NoticesAreOver);
            test.Tap($"{Page}/Places/Recommend");
        },
        ["chapter"] = static test => test.OpenChapter(0),
        ["lesson"] = static test =>
        {
            test.OpenChapter(0);
            test.Tap($"{Cards}/1");
            test.WaitFor("Story/Skip");
            test.Tap("Story/Skip");
            test.WaitFor("UIMenuControl");
        },
        ["little teacher"] = static test => test.OpenCompanion(2),
        ["homework"] = static test => test.OpenCompanion(4),
        ["report"] = static test =>
        {
            test.OpenChapter(0);
            test.Tap($"{Cards}/1");
            test.Tap("PartsPager(Clone)/PartsPage/BG1/btn_r");
        },
        ["gifts"] = static test =>
        {
            test.School.Area<global::School.Areas.Energy>().Earn(Global.userInfo.UID, "prize", 500, 20);
            test.OpenChapter(0);
            test.Tap($"{ChapterPage}/Places/Btn_Exchange");
        },
        ["end"] = static test => test.ShowEnd("Result"),
        ["award"] = static test => test.ShowEnd("Award"),
        ["plan"] = static test =>
        {
            test.WaitFor(() => test.NoticesAreOver);
            test.Tap($"{Page}/Btn_Group_Top_Right/Open_ClassSchedule");
        },
        ["parents"] = static test =>
        {
            test.Tap($"{Page}/btn_userinfo");
            Gate.Pass(test.Visit);
        },
        ["story"] = static test =>
        {
            test.OpenChapter(0);
            test.Tap($"{Cards}/1");
            test.WaitFor("Story/Tap/Button");
        },
        ["park"] = static test =>
        {
            test.Tap($"{Page}/Btn_Game");
            test.Tap("Park/LC_PKHall/Menu/Image_Game");
            test.Wait(10);
        },
        ["race"] = static test =>
        {
            test.Notices.Single().Find<Button>("Button")!.Click();
            test.Tap("Park/LC_PKHall/Menu/Image_Robo");
            test.Wait(1);
        },
        ["festival"] = static test =>
        {
            test.School.Clock.MoveTo(test.School.Clock.Now.AddDays(14));
            test.Tap($"{Page}/Btn_Game");
            test.Tap("Park/LC_PKHall/Menu/Image_Ox");
            test.Tap("Park/LC_CattleTask/Page/btn_cattle");
        },
        ["heat"] = static test =>
        {
            Places!["race"](test);
            test.Tap("Park/DivazavResult0_Tip(Clone)/btn_Close");
            test.Tap("Park/LC_RaceHall/LC_RaceHall/Content/signItem/simulationPlayItem/btn");
            test.WaitFor("Park/LC_RaceRoom/Page/btn_begin/Begin");
        },
        ["house"] = static test =>
        {
            test.Tap($"{Page}/Places/Monster");
            test.WaitFor("MonsterPager/MonsterPage");
        },
        ["room"] = static test =>
        {
            test.Tap($"{Page}/Places/Room");
            test.Wait(12);
        },
        ["contest"] = static test =>
        {
            test.School.Clock.MoveTo(test.StartDate.AddDays(3));
            test.Scenes.Load("LoadingPage");
            test.Tap("WorldsManager/PKGameTip(Clone)/Image_Tip2/Go");
            test.WaitFor("Park/LC_PKRoom/Btn_Game");
        },
        ["duel"] = static test =>
        {
            test.Scenes.Load(PKA_GameMgr.SceneName);
            test.Wait(10);
        },
        ["final"] = static test =>
        {
            PKA_GlobalData.QuestionIDOfCsv = 9;
            test.Scenes.Load(PKA_GameMgr.SceneName);
            test.Wait(11);
        },
        ["ox quiz"] = static test =>
        {
            OxQuiz.Load(static _ => { })!.Hold = false;
            test.Wait(13);
        },
        ["runner"] = static test =>
        {
            test.Scenes.Load("Game_Parkour");
            test.Wait(12); // its guide has begun, which closes a question that was open before
        },
    };

    private Random chance = null!;

    public static TheoryData<string, int> Cases
    {
        get
        {
            var cases = new TheoryData<string, int>();
            foreach (var place in Places.Keys)
                foreach (var seed in new[] { 1, 2 })
                    cases.Add(place, seed);
            return cases;
        }
    }

    private Input Input => Engine.Input;

    /// <summary>The app has ended, or a scene of the gallery has led back to its lists.</summary>
    private bool IsGone => Engine.Quitting || Scenes.Active.Name is "gallery" or "gallery/lists/Pages" or "gallery/toolbox/Intro";

    private bool IsHome => Scenes.Active.Name == "MainPage" && SpotOn(Scenes.FindPath($"{Page}/btn_userinfo")) != null;

    [Theory]
    [MemberData(nameof(Cases))]
    public void NothingBreaksAndAWayLeadsHome(string place, int seed)
    {
        chance = new Random(seed);
        Enter(place);
        PlayAbout(Touches);
        FindTheWayHome($"{place}-{seed}");
    }

    private void Enter(string place)
    {
        if (place is "race" or "heat")
            StartDate = global::School.SchoolClock.Read("2027-01-05")!.Value;
        // only a child who has finished a lesson can open the pages behind it, and only this one has a plan
        EnterAs(place switch
        {
            "little teacher" or "homework" or "plan" => "10000000003",
            "report" => "10000000005",
            "race" or "heat" => "10000000009",
            _ => "10000000001",
        });
        Places[place](this);
    }

    public static TheoryData<string> AllPlaces => [.. Places.Keys.Except(["home", "recommendations", "story"])];

    [Theory]
    [MemberData(nameof(AllPlaces))]
    public void TheEscapeKeyPressesTheWayBack(string place)
    {
        Enter(place);
        WaitFor(() => Scenes.All<Escape>().Exists(static way => way.Button!.Object.IsInReach));
        var back = Scenes.All<Escape>().Find(static way => way.Button!.Object.IsInReach)!.Button!.Object;
        Visit.Hand.Press(Key.Escape);
        Wait(1.5);
        Assert.False(!back.Removed && back.IsInReach, $"{back} in {Scenes.Active.Name}");
    }

    private void PlayAbout(int touches)
    {
        for (var i = 0; i < touches && !IsGone; i++)
        {
            DoSomething();
            Wait(chance.NextDouble() * 0.4);
        }
        Input.Up(Wrist, Anywhere());
    }

    private void FindTheWayHome(string picture)
    {
        for (var steps = 0; !IsHome && !IsGone; steps++)
        {
            if (steps == MostSteps)
                Photograph($"toddler-{picture}");
            Assert.True(steps < MostSteps, $"no way leads home from '{Scenes.Active.Name}'; the picture shows where it ends");
            TryAWayOut();
            Wait(1.5);
        }
    }

    private void OpenCompanion(int card)
    {
        OpenChapter(0);
        Tap($"{Cards}/1");
        WaitFor("OnePartsPager/Friend");
        Tap($"OnePartsPager/content/{card}");
    }

    private void ShowEnd(string page)
    {
        OpenChapter(0);
        Tap($"{Cards}/1");
        WaitFor("Story/Skip");
        Scenes.Load("gallery/LessonEnd");
        Tap($"Try/Open/{page}");
    }

    private void DoSomething()
    {
        switch (chance.Next(20))
        {
            case < 6: TapAt(Anywhere()); break;
            case < 12: TapAt(AnyOf(Buttons()) ?? Anywhere()); break;
            case < 16: Visit.Hand.Drag(Anywhere(), Anywhere(), chance.NextDouble() * 0.4); break;
            case 16:
                Input.Up(Wrist, Anywhere());
                Input.Down(Wrist, Anywhere());
                break;
            case 17: Input.Up(Wrist, Anywhere()); break;
            // at home the back key ends the program, as it should
            case 18 when Scenes.Active.Name != "MainPage": Visit.Hand.Press(Key.Escape); break;
            case 19: Visit.Minimise(); break;
        }
    }

    /// <summary>Presses a button that looks like a way back; where there is none, any other, as a dialog wants it.</summary>
    private void TryAWayOut()
    {
        string[] signs = ["icons/back", "icons/home", "icons/close", "离开", "退出"];
        var buttons = Buttons();
        var waysBack = buttons.FindAll(button => button.All<Picture>(hidden: false).Any(picture => signs.Contains(picture.Art?.Name))
            || button.All<Label>(hidden: false).Any(label => signs.Contains(label.Text)));
        if (AnyOf(waysBack.Count > 0 && chance.Next(5) > 0 ? waysBack : buttons) is { } spot)
            TapAt(spot);
    }

    private List<SceneObject> Buttons() =>
        [.. Scenes.All<Button>().Select(static button => button.Object).Where(button => SpotOn(button) != null)];

    private Vector2? AnyOf(List<SceneObject> buttons) => buttons.Count == 0 ? null : SpotOn(buttons[chance.Next(buttons.Count)]);

    private Vector2? SpotOn(SceneObject? target) => Visit.Hand.FindSpot(target);

    private Vector2 Anywhere() => new Vector2(chance.NextSingle(), chance.NextSingle()) * Engine.Screen.Size;
}
