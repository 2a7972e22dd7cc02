using Stage;

namespace Zuzu;

/// <content>Where the services of a phone report to the app: pressed notices, sign-in tokens and the push service.</content>
public sealed partial class SaveShareSDK
{
    private const int CustomMessage = 0, MessageReceived = 1, MessageOpened = 2;

    private static IBbkAccount? Bbk => ZuzuApp.Settings.BbkAccount;

    /// <summary>Has a message shown once, at a time that is still to come.</summary>
    /// <param name="message">Its title and its text.</param>
    /// <param name="newDate">On the clock of the device.</param>
    /// <param name="isRepeatDay">Has no effect.</param>
    /// <param name="url">Its channel on a phone; here all are shown alike.</param>
    /// <param name="type">Its id.</param>
    public static void NotificationMessage(string message, DateTime newDate, bool isRepeatDay, string url, int type)
    {
        var delay = newDate - Engine.Current.Clock.Now.DateTime;
        if (delay > TimeSpan.Zero)
            LocalNotification.Instance.Send(type, delay, new(message, message));
    }

    /// <summary>Has a message shown at a full hour of today.</summary>
    public void NotificationMessage(string message, int hour, bool isRepeatDay, string url, int type) =>
        NotificationMessage(message, Clock.Now.Date.AddHours(hour), isRepeatDay, url, type);

    /// <inheritdoc cref="ThirdPartyTool.OnekeyLoginMessage"/>
    public void SendMessage(string name)
    {
        if (name == "loginpage")
            Log.Info("=============SendMessage" + name);
        ThirdPartyTool.Instance.OnekeyLoginMessage(name);
    }

    /// <inheritdoc cref="SignInWay.PhoneNumber"/>
    public void SendToken(string tokenAndKey) => ThirdPartyTool.Instance.OnekeyLoginToken(tokenAndKey);

    /// <summary>Signs in to the tablet's account. That changes no account of the app.</summary>
    public void BBKLogin()
    {
        Log.Info("=============BBKLogin");
        if (Bbk is { } account)
            account.LogIn(SendBBKCode);
        else
            ShowTip.Instance.ShowMessageDelayHide("这里不能用这个账号登录");
    }

    public void SendBBKCode(string code)
    {
        Log.Info("=============SendBBKCode");
        Bbk?.AskForToken(code, SendBBKToken);
    }

    public void SendBBKToken(string token) => Bbk?.AskForOpenId(token, SendBBKOpenId);

    public void SendBBKOpenId(string openId) => Log.Info("=============SendBBKOpenId" + openId);

    /// <summary>A pushed message leads to a web page ("category"), or to a place in the app ("jump" in "extra").</summary>
    public void OnNitifyHandler(int action, IReadOnlyDictionary<string, object> payload)
    {
        var json = JsonData.Write(payload);
        Log.Info("OnNitifyHandler===========" + json);
        if (action == CustomMessage)
            Log.Info("CoutomMessage:" + json);
        if (action is not (MessageReceived or MessageOpened))
            return;
        var message = JsonData.Parse(json)!;
        if (payload.ContainsKey("category"))
            DataManager.Instance.OpenUrl(message.Text("category"));
        else if (message.Get("extra")?.Text("jump") is { Length: > 0 } place)
            ThirdPartyTool.Instance.OnekeyLoginMessage(place);
        Log.Info("MessageRecvice:" + json);
    }

    public void OnTagsHandler(int action, IEnumerable<string> tags, int operation, int errorCode) =>
        Log.Info($"OnTagsHandler  action:{action} tags:{string.Join(',', tags)} operation:{operation}errorCode:{errorCode}");

    public void OnAliasHandler(int action, string alias, int operation, int errorCode) =>
        Log.Info($"OnAliasHandler action:{action} alias:{alias} operation:{operation}errorCode:{errorCode}");

    public void OnRegIdHandler(string regId) => Log.Info("OnRegIdHandler-regId:" + regId);

    public void OnDemoReqHandler(bool success) => Log.Info("OnDemoReqHandler:" + success);
}
