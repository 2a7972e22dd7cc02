namespace Zuzu;

/// <summary>A notice that the app sends to its own user, after a while.</summary>
/// <param name="Id">A later one with the same id takes its place.</param>
/// <param name="DelayMs">Milliseconds until it is due.</param>
/// <param name="Title">Shown before the message, unless it is the same.</param>
/// <param name="Message">What it says.</param>
public sealed record LocalNotification(int Id, long DelayMs, string Title, string Message)
{
    /// <summary>Milliseconds until it comes again; 0: it comes once.</summary>
    public long RepeatMs { get; init; }

    /// <summary>The kind under which a phone lists it.</summary>
    public string Channel { get; init; } = "default";

    /// <summary>A button on it.</summary>
    public Choice? Action { get; init; }

    /// <param name="Identifier">What the callback is told.</param>
    /// <param name="Title">What the button says.</param>
    /// <param name="Pressed">The callback.</param>
    public sealed record Choice(string Identifier, string Title, Action<string> Pressed);
}
