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

    private static readonly Dictionary<string, (int Words, Action<Visit, string[]> Do)> Known = new()
    {
        ["--tap"] = (1, (visit, words) => visit.Hand.Tap(words[0])),
        ["--drag"] = (2, (visit, words) => visit.Hand.Drag(words[0], words[1])),
        ["--type"] = (1, (visit, words) => visit.Hand.Type(words[0])),
        ["--code"] = (0, (visit, _) => visit.TypeCode()),
        ["--gate"] = (0, (visit, _) => Gate.Pass(visit)),
        ["--write"] = (1, (visit, words) => visit.Write(words[0])),
        ["--wait"] = (1, (visit, words) => visit.Hand.Wait(double.Parse(words[0], CultureInfo.InvariantCulture))),
        ["--await"] = (1, (visit, words) => visit.Hand.WaitFor(words[0])),
        ["--time"] = (0, (_, _) => Console.WriteLine($"time: {SinceStart.TotalMilliseconds:0} ms {Environment.WorkingSet / 1_000_000} MB")),
    };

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

    /// <summary>Null when the words make no sense.</summary>
    public static Wishes? Read(string[] args)
    {
        var wishes = new Wishes();
        var words = new Queue<string>(args);
        string? picture = null;
        while (words.TryDequeue(out var word))
        {
            if (word == "--window")
            {
                wishes.Window = true;
                continue;
            }
            var count = Known.TryGetValue(word, out var step) ? step.Words : 1;
            if (words.Count < count)
                return null;
            var rest = Enumerable.Range(0, count).Select(_ => words.Dequeue()).ToArray();
            if (step.Do != null)
                wishes.Steps.Add(visit => step.Do(visit, rest));
            else if (word == "--shot")
            {
                wishes.Take(picture);
                picture = rest[0];
            }
            else if (!wishes.Set(word, rest[0]))
                return null;
        }
        wishes.Take(picture);
        return wishes;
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

    private bool Set(string option, string value)
    {
        switch (option, value)
        {
            case ("--shape", "4:3"): Shape = ScreenShape.Tablet; return true;
            case ("--shape", "20:9"): Shape = ScreenShape.Long; return true;
            case ("--shape", "16:9"): return true;
            case ("--scene", _): Begin(value); return true;
            case ("--app", _): applicationId = value; return true;
            case ("--data", _): DataFolder = value; return true;
            case ("--date", _): return (Date = SchoolClock.Read(value)) != null;
            default: return false;
        }
    }
}
