using Stage;

namespace Zuzu;

/// <summary>Tries notifications, and three calls to the phone's services.</summary>
public sealed class NotificationTest : Component
{
    private const int Id = 1;
    private const string Title = "Title";

    private static readonly TimeSpan Delay = TimeSpan.FromSeconds(5), Pause = TimeSpan.FromSeconds(60);

    public void OneTimeBigIcon() => LocalNotification.Instance.Send(Id, Delay, new(Title, "Long message text with big icon"));

    public void OneTimeWithActions() => LocalNotification.Instance.Send(
        Id, Delay, new(Title, "Long message text with actions", new("background", "In Background", OnAction)));

    public void Repeating() => LocalNotification.Instance.Send(Id, Delay, new(Title, "Long message text"), Pause);

    public void Stop() => LocalNotification.Instance.Cancel(Id);

    public void OnAction(string identifier) => Log.Info("Got action " + identifier);

    /// <summary>What the push service knows this device by; empty where there is none.</summary>
    public string GetRegistrationId() => ThirdPartyTool.Instance.DeviceToken;

    public void OpenWeChat(Action<bool>? callback = null) => ThirdPartyTool.Instance.OpenWeChat(callback);

    /// <summary>Tells whether the carrier's login could be opened.</summary>
    public void OpenOnekeyLogin(Action<bool>? callback = null)
    {
        var isOffered = ThirdPartyTool.Instance.OnekeyLoginBool;
        if (isOffered)
            ThirdPartyTool.Instance.OneKeylogin();
        callback?.Invoke(isOffered);
    }

    /// <summary>A notice that is showing is a short message, which goes at once.</summary>
    protected override void OnCreated() => ShowTip.Inst?.HideMessage();
}
