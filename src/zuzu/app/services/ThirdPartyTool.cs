using Stage;

namespace Zuzu;

/// <summary>The one way to services of a phone. What this device does not have answers "not available".</summary>
/// <remarks>The services answer with one text, through operations that scripts can call as well.</remarks>
public partial class ThirdPartyTool : SingleFramework<ThirdPartyTool>
{
    /// <summary>The channel whose store has services of its own.</summary>
    public const string HuaweiStore = "华为应用商城";

    public ThirdPartyTool() => isSetDontDestoryOnLoad = true;

    /// <summary>The services that need a parent's consent have begun.</summary>
    public bool isinitsdk { get; private set; }

    /// <summary>The id under which this device gets notices.</summary>
    public string DeviceToken { get; private set; } = "";

    private static AppSettings Device => ZuzuApp.Settings;

    /// <summary>Finds out about the device, and begins once per run what counts and notifies.</summary>
    /// <param name="type">0 at the start, where nothing begins for somebody who has not registered; 1 when a parent agrees.</param>
    public void InitAllSdk(int type)
    {
        if (type == 0)
            MeetDevice();
        if (isinitsdk || type != 1 && !Global.userInfo.IsRegister)
            return;
        isinitsdk = true;
        Device.Analytics?.Start();
        Device.Push?.Start(TakeAddress, OnekeyLoginMessage);
        if (Device.CrashReports is not { } reports)
            return;
        reports.Start();
        Engine.Logged.Add(ReportCrash);
    }

    /// <summary>The id of this device: made up at the first start, and kept.</summary>
    public string GetIDFA() => DataManager.ReadDeviceId();

    public string GetChannel() => Device.Market;

    /// <summary>A computer can do what the newest phones can.</summary>
    public int GetSDK_INT() => int.MaxValue;

    public void InitHms() => Device.AppStore?.Start();

    /// <summary>Has the store offer the newest version, in the one channel whose store does that.</summary>
    public void CheckUpdatePop(bool forceUpdate)
    {
        if (Global.market == HuaweiStore)
            Device.AppStore?.OfferUpdate(forceUpdate, ApplicationQuit);
    }

    /// <summary>The user has pressed a notice. The home page follows it: at once, or when it opens.</summary>
    public void OnekeyLoginMessage(string name)
    {
        if (name == "loginpage")
            return;
        ToolKit.UM_Event(name);
        Global.push_open = name;
        if (Scenes.First<WorldsManager>() is { MessageIsOver: true })
            Nimbo_Messager.Instance.TriggerMessage(new MainPageTipBeginMessage(HomeNotice.WayIn, isLoop: false));
    }

    /// <summary>From now on the servers know this device by its id for notices.</summary>
    public void DeviceTokenResult(string token) => DataManager.Instance.idfa = token;

    public void ReceiveDeviceToken(string token) => DeviceToken = token;

    public void ApplicationQuit(string reason) => Engine.Quit();

    private void MeetDevice()
    {
        DataManager.Instance.idfa = GetIDFA();
        Global.market = GetChannel();
        Global.SDK_INT = GetSDK_INT();
        if (Global.market == HuaweiStore)
            InitHms();
    }

    private void TakeAddress(string token)
    {
        ReceiveDeviceToken(token);
        DeviceTokenResult(token);
    }

    private void ReportCrash(LogEntry line)
    {
        if (line.Level == LogLevel.Exception)
            Device.CrashReports?.Report(line);
    }
}
