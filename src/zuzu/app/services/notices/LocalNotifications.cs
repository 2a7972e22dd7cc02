using Stage;

namespace Zuzu;

/// <summary>Shows each local notification as a short message when it is due. Those that wait end with the app.</summary>
public sealed class LocalNotifications : SingleFramework<LocalNotifications>
{
    private const float SecondsShown = 4;

    private readonly Dictionary<int, Motion> waiting = [];
    private Motion? message;
    private bool isAsking;

    public LocalNotifications() => isSetDontDestoryOnLoad = true;

    public void Send(LocalNotification notice)
    {
        Cancel(notice.Id);
        var due = notice.RepeatMs > 0
            ? Engine.Motions.Repeat(notice.DelayMs / 1000.0, notice.RepeatMs / 1000.0, () => Show(notice))
            : Engine.Motions.Call(notice.DelayMs / 1000.0, () => Show(notice));
        waiting[notice.Id] = due.OnRealTime().OwnedBy(this);
    }

    /// <summary>The notification of this id does not come, or not again.</summary>
    public void Cancel(int id)
    {
        if (waiting.Remove(id, out var due))
            due.Kill();
    }

    /// <summary>Takes away what is showing; what waits still comes.</summary>
    public void Clear()
    {
        if (isAsking)
            ShowTip.Instance.HidePanelGetResult();
        if (message != null)
            ShowTip.Instance.ShowMessageDelayHide("", 0);
        message?.Kill();
        (message, isAsking) = (null, false);
    }

    private void Show(LocalNotification notice)
    {
        if (notice.Action is { } choice)
        {
            Ask(notice, choice);
            return;
        }
        var text = notice.Title == notice.Message ? notice.Message : $"{notice.Title}：{notice.Message}";
        ShowTip.Instance.ShowMessageDelayHide(text, SecondsShown);
        message?.Kill();
        message = Engine.Motions.Call(SecondsShown, () => message = null).OnRealTime().OwnedBy(this);
    }

    private void Ask(LocalNotification notice, LocalNotification.Choice choice)
    {
        isAsking = true;
        ShowTip.Instance.ShowPanelGetResult(notice.Message, () =>
        {
            isAsking = false;
            choice.Pressed(choice.Identifier);
        }, () => isAsking = false, notice.Title, choice.Title, "关闭");
    }
}
