using Stage;

namespace Zuzu;

/// <summary>Words that end with their page.</summary>
public static class Speech
{
    /// <summary>Speaks a line for a page that others have opened; within its own handlers, the page is known anyway.</summary>
    public static void Say(this Component page, Clip line) =>
        AudioManager.Instance.Speak(line, AudioUIType.basics, 1, page);

    /// <summary>The same, and something follows once it has been said, if the page is still there.</summary>
    public static Routine Say(this Component page, Clip line, Action then)
    {
        page.Say(line);
        return Engine.Current.Start(Follow(), page);

        IEnumerator<Wait> Follow()
        {
            yield return Wait.For(line);
            then();
        }
    }
}
