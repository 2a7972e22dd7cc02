using System.Diagnostics;
using System.Globalization;
using School;
using Stage;
using Zuzu;

namespace Start;

/// <summary>What the command line asks for.</summary>
internal sealed class Wishes
{
    public const string Help = """
        run [options]

          --shape 4:3|20:9     a screen of another shape than 16:9
          --scene NAME         begins with this scene or template; given again, the app starts again with another
          --app ID             plays as one of the sister apps; com.brisvane.orbitelzuzu1 begins with two doors
          --data FOLDER        where the app keeps what children do
          --date WHEN          begins at "2027-01-16 10:00" in Beijing; the hour may be left out
          --window             plays the steps below in a real window, at the usual pace
          --check FOLDER       only says what is wrong in the scene files of a content folder

        Steps, done in their order without a window; with --shot NAME.png before them or behind them, a picture is taken
        when they are done:

          --tap PATH           taps an object ("Panel/Start")
          --drag FROM TO       drags an object onto another
          --type TEXT          types on the keyboard
          --code               waits for the code of a login, and types it
          --gate               holds the number that the adults' gate asks for
          --write PATH         writes the digit that an object shows, stroke by stroke
          --wait SECONDS       lets the app run
          --await PATH         lets the app run until an object is there
          --time               says how long ago the program started, and how much memory it uses
        """;

    private static readonly Dictionary<string, (int Words, Func<string[], Action<Visit>> Step)> Known = new()
    {
        ["--tap"] = (1, words => visit => visit.Hand.Tap(words[0])),
        ["--drag"] = (2, words => visit => visit.Hand.Drag(words[0], words[1])),
        ["--type"] = (1, words => visit => visit.Hand.Type(words[0])),
        ["--code"] = (0, _ => visit => visit.TypeCode()),
        ["--gate"] = (0, _ => visit => Gate.Pass(visit)),
        ["--write"] = (1, words => visit => visit.Write(words[0])),
        ["--wait"] = (1, words => Wait(words[0])),
        ["--await"] = (1, words => visit => visit.Hand.WaitFor(words[0])),
        ["--time"] = (0, _ => _ => Console.WriteLine($"time: {SinceStart.TotalMilliseconds:0} ms {Environment.WorkingSet / 1_000_000} MB")),
    };

    private static readonly string[] Settings = ["--shot", "--window", "--shape", "--scene", "--app", "--data", "--date"];

    private string? applicationId;

    public ScreenShape Shape { get; private set; } = ScreenShape.Wide;
    public string? Scene { get; private set; }
    public string? DataFolder { get; private set; }
    public DateTimeOffset? Date { get; private set; }
    public bool Window { get; private set; }

    /// <summary>What to do, and the pictures to take in between; none: people play.</summary>
    public List<Action<Visit>> Steps { get; } = [];

    /// <summary>Of the pictures, in pixels.</summary>
    public (int Width, int Height) Size => Shape switch
    {
        ScreenShape.Tablet => (1920, 1440),
        ScreenShape.Long => (2400, 1080),
        _ => (1920, 1080),
    };

    private static TimeSpan SinceStart => DateTime.Now - Process.GetCurrentProcess().StartTime;

    /// <exception cref="WishException">The words make no sense; says which.</exception>
    public void Read(string[] args)
    {
        var words = new Queue<string>(args);
        string? picture = null;
        while (words.TryDequeue(out var word))
        {
            if (word == "--window")
            {
                Window = true;
                continue;
            }
            if (!Known.TryGetValue(word, out var step) && !Settings.Contains(word))
                throw new WishException($"there is no option '{word}'; perhaps {Names.OneOf(Known.Keys.Concat(Settings), word)}");
            var count = step.Step != null ? step.Words : 1;
            if (words.Count < count)
                throw new WishException($"{word} needs {(count == 1 ? "a word" : $"{count} words")} behind it");
            var rest = Enumerable.Range(0, count).Select(_ => words.Dequeue()).ToArray();
            if (step.Step != null)
                Steps.Add(step.Step(rest));
            else if (word == "--shot")
            {
                Take(picture);
                picture = rest[0];
            }
            else
                Set(word, rest[0]);
        }
        Take(picture);
    }

    /// <summary>The settings with what was asked for.</summary>
    public AppSettings Apply(AppSettings settings) => settings with { Shape = Shape, ApplicationId = applicationId ?? settings.ApplicationId };

    /// <summary>A clock that runs on from the date that was asked for, else the computer's own.</summary>
    public Func<DateTimeOffset> StartClock()
    {
        var started = Stopwatch.GetTimestamp();
        return Date is { } date ? () => date + Stopwatch.GetElapsedTime(started) : static () => DateTimeOffset.Now;
    }

    private void Take(string? picture)
    {
        if (picture != null)
            Steps.Add(visit => File.WriteAllBytes(picture, visit.Photograph()));
    }

    /// <summary>The first scene, or another later on.</summary>
    private void Begin(string scene)
    {
        if (Scene == null && Steps.Count == 0)
            Scene = scene;
        else
            Steps.Add(visit => visit.StartAgain(scene));
    }

    private void Set(string option, string value)
    {
        switch (option)
        {
            case "--shape": Shape = ShapeOf(value); break;
            case "--scene": Begin(value); break;
            case "--app": applicationId = value; break;
            case "--data": DataFolder = value; break;
            case "--date": Date = SchoolClock.Read(value) ?? throw new WishException($"'{value}' is no date; write it like \"2027-01-16 10:00\""); break;
        }
    }

    private static ScreenShape ShapeOf(string value) => value switch
    {
        "4:3" => ScreenShape.Tablet,
        "16:9" => ScreenShape.Wide,
        "20:9" => ScreenShape.Long,
        _ => throw new WishException($"a screen is 4:3, 16:9 or 20:9, not '{value}'"),
    };

    private static Action<Visit> Wait(string value) => double.TryParse(value, CultureInfo.InvariantCulture, out var seconds)
        ? visit => visit.Hand.Wait(seconds)
        : throw new WishException($"--wait takes seconds, not '{value}'");
}
