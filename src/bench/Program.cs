using Bench;
using Stage;

Show(Crowd());
Show(Steady());
Show(StillPage());

static void Show(IEnumerable<Figure> figures)
{
    foreach (var figure in figures)
        Console.WriteLine(figure);
}

static IEnumerable<Figure> Crowd()
{
    using var theatre = new Theatre();
    Stages.Crowd(theatre.Engine);
    theatre.Time(120);
    var times = theatre.Time(600);
    yield return new("1,700 pictures and 300 labels, 400 moving: middle frame", times[300], "ms", 8);
    yield return new("  95 of 100 frames below", times[570], "ms", 8);
}

static IEnumerable<Figure> Steady()
{
    using var theatre = new Theatre();
    Stages.Play(theatre.Engine);
    theatre.Time(600);
    yield return new("600 frames with tweens, a routine and a figure: allocated", theatre.Allocated(600), "bytes", 0);
}

static IEnumerable<Figure> StillPage()
{
    using var theatre = new Theatre();
    for (var i = 0; i < 200; i++)
        theatre.Engine.Scenes.Make($"{i}").Add<Label>().Text = "静";
    yield return new("a still page: share of one processor core", theatre.Load(), "%", 2);
}
