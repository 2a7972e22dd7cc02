using System.Diagnostics;
using Bench;
using Stage;

Dictionary<string, Func<IEnumerable<Figure>>> subjects = new()
{
    ["day"] = LongDay.Figures,
    ["round"] = AllRooms.Figures,
    ["home"] = Home,
    ["recommend"] = Recommendations.Measure,
    ["exercises"] = Exercises,
    ["lessons"] = LessonScenes.Measure,
    ["tools"] = Tools.Measure,
    ["tracing"] = Tracing.Measure,
    ["monster"] = MonsterFight.Measure,
    ["tower"] = Tower.Measure,
    ["games"] = Games.Measure,
    ["runner"] = Runner.Figures,
    ["ox"] = OxQuizRun.Figures,
    ["pk"] = Duel.Figures,
    ["race"] = RaceHall.Figures,
    ["hall"] = Hall.Figures,
    ["room"] = MascotRoom.Figures,
    ["rounds"] = Rounds.Figures,
    ["effects"] = Effects.Measure,
    ["banks"] = Banks.Measure,
    ["start"] = Starts,
    ["kit"] = Kit.Figures,
    ["parents"] = ParentsArea.Measure,
    ["gifts"] = Gifts.Measure,
    ["weeks"] = Weeks.Measure,
    ["web"] = WebFigures.Measure,
    ["award"] = Award.Measure,
    ["cards"] = Cards.Measure,
    ["companions"] = Companions.Measure,
    ["rest"] = Limits.Figures,
    ["stage"] = () => Crowd().Concat(Rows()).Concat(Steady()).Concat(StillPage()).Concat(BigScene()),
};
if (args.Except(subjects.Keys).Any())
{
    Console.Error.WriteLine($"bench [{string.Join(' ', subjects.Keys)}]");
    return 2;
}
if (args is not [var only])
    return (args.Length > 0 ? args : [.. subjects.Keys]).Max(MeasureApart);

// what the app itself writes would stand between the figures
var console = Console.Out;
Console.SetOut(TextWriter.Null);
foreach (var figure in subjects[only]())
    console.WriteLine(figure);
return 0;

// in a process of its own, so that no subject finds what another has left in memory
static int MeasureApart(string subject)
{
    using var bench = Process.Start("dotnet", [typeof(Figure).Assembly.Location, subject]);
    bench.WaitForExit();
    return bench.ExitCode;
}

static IEnumerable<Figure> Starts()
{
    const string agreement = "LoadingPage/AgreementTip(Clone)", course = "WorldsManager/MainPageUI/ItemView/Viewport/Content/Obj_SectionItem(Clone)";
    string[] steps = ["--await", agreement, "--time", "--tap", $"{agreement}/Tra/Button1", "--time", "--await", course, "--time"];
    var folders = Enumerable.Range(0, 10).Select(_ => Directory.CreateTempSubdirectory("bench")).ToList();
    var first = folders.Select(Start).OrderBy(start => start.Milliseconds).ToList();
    var later = folders.Select(Start).OrderBy(start => start.Milliseconds).ToList();
    folders.ForEach(folder => folder.Delete(recursive: true));
    yield return new("first start: home, without the time the agreement is open", first[5].Milliseconds, "ms", 5000);
    yield return new("  the slowest of ten", first[9].Milliseconds, "ms", 5000);
    yield return new("later start: home", later[5].Milliseconds, "ms", 2000);
    yield return new("  the slowest of ten", later[9].Milliseconds, "ms", 2000);
    yield return new("  memory in use", later[5].Megabytes, "MB", 300);

    (double Milliseconds, double Megabytes) Start(DirectoryInfo data)
    {
        var times = Game.Play(data.FullName, steps);
        return (times[2].Milliseconds - times[1].Milliseconds + times[0].Milliseconds, times[2].Megabytes);
    }
}

static IEnumerable<Figure> Home()
{
    using var home = new HomePage();
    var (opens, slowest) = home.Open();
    yield return new("home page with 60 lessons: opens", opens, "ms", 300);
    yield return new("  slowest frame while 20 covers arrive", slowest, "ms", 16);
    (opens, slowest) = home.Open();
    yield return new("  opens again", opens, "ms", 300);
    yield return new("  slowest frame then", slowest, "ms", 16);
    yield return new("chapter with 60 lessons: opens", home.OpenChapter(60), "ms", 300);
    home.ScrollChapter();
    yield return new("chapter with 200 lessons: opens", home.OpenChapter(200), "ms", 300);
    yield return new("  scrolls: 95 of 100 frames below", home.ScrollChapter(), "ms", 8);
}

static IEnumerable<Figure> Exercises()
{
    using var app = new AppInWindow("gallery/Keypad");
    var loads = new[] { "Ducks_Part3_2", "Ducks_CallBackDragComplete", "Beads_Part6_2", "Turtles_Part3_3" }.Select(app.Open).ToArray();
    yield return new("first exercise: from the load to its first frame", loads[0], "ms", 500);
    yield return new("  slowest of the next three", loads[1..].Max(), "ms", 500);
    var frames = Enumerable.Range(0, 600).Select(_ => app.Frame()).Order().ToArray();
    yield return new("turtles come out of the water: middle frame", frames[300], "ms", 8);
    yield return new("  95 of 100 frames below", frames[570], "ms", 8);
}

static IEnumerable<Figure> Crowd()
{
    using var theatre = new Theatre();
    Stages.Crowd(theatre.Engine);
    theatre.Time(300);
    var times = theatre.Time(600);
    yield return new("1,700 pictures and 300 labels, 400 moving: middle frame", times[300], "ms", 8);
    yield return new("  95 of 100 frames below", times[570], "ms", 8);
}

static IEnumerable<Figure> Rows()
{
    using var theatre = new Theatre();
    theatre.Engine.Scenes.Load("gallery/Rows");
    theatre.Time(60);
    var list = theatre.Engine.Scenes.First<ScrollArea>()!;
    theatre.Engine.Motions.Repeat(0, 2, () => list.Velocity = new(0, 3000));
    theatre.Engine.Motions.Repeat(1, 2, () => list.Velocity = new(0, -3000));
    yield return new("200 lesson buttons scroll: 95 of 100 frames below", theatre.Time(600)[570], "ms", 8);
}

static IEnumerable<Figure> Steady()
{
    using var theatre = new Theatre();
    Stages.Play(theatre.Engine);
    theatre.Time(600);
    yield return new("600 frames with tweens, a routine and a figure: allocated", theatre.Allocated(600), "bytes", 0);
}

static IEnumerable<Figure> BigScene()
{
    var things = string.Concat(Enumerable.Range(0, 500).Select(i =>
        $"""<Picture name="Card {i}" at="{i},{i}" size="200,120" art="ui/card"><Label name="Text" text="{i}" textSize="40"/></Picture>"""));
    using var theatre = new Theatre(new WrittenScene("big", things), new WrittenScene("small", """<Picture art="ui/card"><Label text="1"/></Picture>"""));
    theatre.Engine.Scenes.Load("small");
    theatre.Time(10);
    theatre.Engine.Scenes.Load("big");
    var start = Stopwatch.GetTimestamp();
    theatre.Engine.Frame();
    yield return new("first load of a scene file with 1,000 objects", Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms", 50);
}

static IEnumerable<Figure> StillPage()
{
    using var theatre = new Theatre();
    for (var i = 0; i < 200; i++)
        theatre.Engine.Scenes.Make($"{i}").Add<Label>().Text = "静";
    yield return new("a still page: share of one processor core", theatre.Load(), "%", 2);
}
