using School;
using Stage;
using Zuzu;

namespace Start;

/// <summary>What is decided before a visit.</summary>
public sealed record VisitPlan
{
    /// <summary>The first scene, or a template to look at; none: the app begins as it does for everybody.</summary>
    public string? Scene { get; init; }

    public ScreenShape Shape { get; init; } = ScreenShape.Wide;

    /// <summary>What else is different from the app as everybody has it.</summary>
    public Func<AppSettings, AppSettings> Settings { get; init; } = static settings => settings;

    /// <summary>Where app and school keep what children do; none: both begin empty and leave nothing behind.</summary>
    public string? DataFolder { get; init; }

    public DateTimeOffset Begin { get; init; } = SchoolClock.QuietMorning;

    /// <summary>What the pictures are taken of.</summary>
    public Func<Display> OpenDisplay { get; init; } = static () => new HeadlessDisplay(1920, 1080);

    /// <summary>The school rehearses a first visit, as it does for everybody. That costs more than many a test.</summary>
    public bool Rehearse { get; init; } = true;

    /// <summary>Takes the school's lines.</summary>
    public Action<string> Log { get; init; } = static _ => { };

    /// <summary>Runs after every frame.</summary>
    public Action? AfterFrame { get; init; }

    /// <summary>Hears of every error that ended a step, an event or a reply; none: they are logged.</summary>
    public Action<Exception, string>? OnError { get; init; }
}
