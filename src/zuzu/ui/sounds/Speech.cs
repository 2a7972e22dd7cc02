using Stage;

namespace Zuzu;

/// <summary>Words that end with their page.</summary>
public static class Speech
{
    /// <summary>Speaks a line for a page that others have opened; within its own handlers, the page is known anyway.</summary>
    public static void Say(this Component page, Clip line) =>
        AudioManager.Instance.Speak(line, AudioUIType.basics, 1, page);
}
