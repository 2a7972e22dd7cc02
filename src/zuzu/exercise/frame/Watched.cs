using Stage;

namespace Zuzu;

/// <summary>Stretches of an exercise in which the child looks on.</summary>
internal static class Watched
{
    /// <summary>Gives presses and play time back however the story ends; what follows runs only after its proper end.</summary>
    public static IEnumerator<Wait> Story(IEnumerator<Wait> story, Action? then = null)
    {
        UIMenuControl.Instance.BeginStory();
        try
        {
            while (story.MoveNext())
                yield return story.Current;
        }
        finally
        {
            UIMenuControl.Inst?.EndStory();
        }
        then?.Invoke();
    }
}
