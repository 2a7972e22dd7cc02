using Stage;

namespace Zuzu;

/// <summary>Shows notices as short messages when they are due, as long as the app runs.</summary>
public sealed class LocalNotification : SingleFramework<LocalNotification>
{
    private const float SecondsShown = 4;

    private readonly Dictionary<int, Routine> due = [];

    public LocalNotification() => isSetDontDestoryOnLoad = true;

    /// <summary>Takes the place of a notice with the same id. With a pause it comes again and again.</summary>
    public void Send(int id, TimeSpan delay, Notice notice, TimeSpan? pause = null)
    {
        Cancel(id);
        due[id] = Engine.Start(ShowLater(delay, notice, pause), this);
    }

    public void Cancel(int id)
    {
        if (due.Remove(id, out var waiting))
            waiting.Stop();
    }

    private static IEnumerator<Wait> ShowLater(TimeSpan delay, Notice notice, TimeSpan? pause)
    {
        for (TimeSpan? next = delay; next != null; next = pause)
        {
            yield return Wait.RealSeconds(next.Value.TotalSeconds);
            if (notice.Action is { } action)
                ShowTip.Instance.ShowPanelMessage(notice.Message, () => action.Tapped(action.Identifier), notice.Title, action.Title);
            else
                ShowTip.Instance.ShowMessageDelayHide(notice.Message, SecondsShown);
        }
    }

    /// <summary>One with an action stays until its button is pressed.</summary>
    public sealed record Notice(string Title, string Message, NoticeAction? Action = null);

    public sealed record NoticeAction(string Identifier, string Title, Action<string> Tapped);
}
