using Stage;

namespace Zuzu;

/// <summary>Lives for the whole run: keeps the server's switches, watches the memory, and ends the app on a double press of the back key.</summary>
public sealed partial class MainManager : SingleFramework<MainManager>
{
    private const double SecondPress = 1.5;
    private const double MemoryCheck = 5;

    /// <summary>The version check has been answered; some pages show more then.</summary>
    public bool isUpdateOver;

    /// <summary>Signing up needs a phone number.</summary>
    public bool registerNeedPhone;

    public bool registerShowBindPhone;
    public bool exchangeswitch;

    /// <summary>Ask for a password after a login.</summary>
    public bool isshowpasswordpage;

    public string UpdateDec = "";
    public string UpdateUrl = "";

    /// <summary>The memory warning may show.</summary>
    public bool showTip2 = true;

    /// <summary>Scenes in which the back key ends the app.</summary>
    public readonly List<string> levelNames = ["MainPage"];

    private double? firstPress;

    /// <summary>Closes the page or dialog in front; whoever opens one sets it.</summary>
    public Action? closeUiAction { get; set; }

    /// <summary>Left for scripts.</summary>
    public bool NoNeedEixt { get; set; }

    // places for patches
    public void LuaDebug() { }
    public void SayHello() { }
    public void EixtDetection() { }

    /// <summary>Makes the managers that live as long as the app, and opens the configuration of a version.</summary>
    public void FirstInit(string configVersions)
    {
        ManualInitialization(true);
        Nimbo_Messager.Instance.ManualInitialization(true);
        DataManager.Instance.ManualInitialization(true);
        AudioManager.Instance.ManualInitialization(true);
        LuaManager.Instance.ManualInitialization(true);
        Nimbo_WebRequest.Instance.ManualInitialization(true);
        ShopDataManager.Instance.ManualInitialization(true);
        CsvMgr.Instance.Init(configVersions);
    }

    /// <summary>Makes the manager of the course, and begins the records of this run.</summary>
    public void InitGameManager()
    {
        Library.Template("GameScope_New").Copy();
        GameManager.Instance!.OnOrientationChange += OnOrientationChange;
        DataManager.Instance.InsertFirstLog();
        DataManager.Instance.PostUserLogNew();
    }

    public void OnOk() => showTip2 = false;

    /// <summary>Warns when the device has less than 100 MB left.</summary>
    public void Updateframe()
    {
        if (!meminfo.getMemInfo() || !showTip2 || !IsLow(meminfo.minf.memtotal, meminfo.minf.memavailable))
            return;
        ShowTip.Instance.ShowPanelGetResult(
            "手机运行内存不足，为了提升您的使用体验，请退出其他应用再继续使用", null, OnOk, "内存警告", "我知道了", "不再提醒");
    }

    /// <summary>The first press asks, a second one soon after it ends the app; not while something lies over the home page.</summary>
    public void EixtDetectionNew()
    {
        if (!levelNames.Contains(Scenes.Active.Name) || Scenes.First<MainPageUI>() is { Object.IsInReach: false })
            return;
        if (Clock.Time - firstPress <= SecondPress)
        {
            Engine.Quit();
            return;
        }
        firstPress = Clock.Time;
        ShowTip.Instance.ShowMessageDelayHide("再点一次退出应用");
    }

    /// <summary>Asks whether to end the app, if the escape key went down in this frame.</summary>
    public void WinEixt()
    {
        if (Input.WentDown(Key.Escape))
            ShowTip.Instance.ShowPanelGetResult("您确定现在退出游戏吗?", Engine.Quit, null, "退出提醒", "确认退出", "点错了");
    }

    /// <summary>The device was turned: a page that is not upright stays on its side.</summary>
    public void OnOrientationChange(DeviceOrientation deviceOrientation)
    {
        if (!Engine.Screen.Portrait)
            Global.SetRequestedLandscapeOrientation();
    }

    protected override void OnCreated()
    {
        var shape = Math.Min(Engine.Screen.Size.X, Engine.Screen.Size.Y) / Math.Max(Engine.Screen.Size.X, Engine.Screen.Size.Y);
        Global.isPad |= shape > 0.61f;
        Global.isFullScene |= shape <= 0.5f;
        Engine.Input.Back.Add(EixtDetectionNew);
        base.OnCreated();
    }

    protected override void OnFirstFrame() => Engine.Start(WatchMemory());

    /// <summary>In kilobytes; a device that cannot tell what is available counts as low when it is small.</summary>
    internal static bool IsLow(int total, int available) =>
        available is >= 1 and < 100 * 1024 || available == 0 && total < 1000 * 1024;

    private IEnumerator<Wait> WatchMemory()
    {
        while (true)
        {
            yield return Wait.Seconds(MemoryCheck);
            Updateframe();
        }
    }
}
