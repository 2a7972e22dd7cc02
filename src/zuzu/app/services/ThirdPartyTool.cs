namespace Zuzu;

/// <summary>The one way to services of a phone. What this device does not have answers "not available".</summary>
public partial class ThirdPartyTool : SingleFramework<ThirdPartyTool>
{
    /// <summary>The services that need a parent's consent have begun.</summary>
    public bool isinitsdk { get; private set; }

    public ThirdPartyTool() => isSetDontDestoryOnLoad = true;

    /// <summary>Finds out about the device, and begins once per run what counts and notifies.</summary>
    /// <param name="type">0 at the start, where nothing begins for somebody who has not registered; 1 when a parent agrees.</param>
    public void InitAllSdk(int type)
    {
        if (type == 0)
        {
            Global.market = ZuzuApp.Settings.Market;
            Global.SDK_INT = GetSDK_INT();
        }
        if (isinitsdk || type != 1 && !Global.userInfo.IsRegister)
            return;
        isinitsdk = true;
        ZuzuApp.Settings.Analytics?.Start();
        ZuzuApp.Settings.Push?.Start(address => DataManager.Instance.idfa = address, OpenNotice);
    }

    /// <summary>A computer can do what the newest phones can.</summary>
    public int GetSDK_INT() => int.MaxValue;

    /// <summary>The home page follows the notice that the user has pressed: at once, or when it opens.</summary>
    private void OpenNotice(string name)
    {
        ToolKit.UM_Event(name);
        Global.push_open = name;
        if (Scenes.First<WorldsManager>() is { MessageIsOver: true })
            Nimbo_Messager.Instance.TriggerMessage(new MainPageTipBeginMessage("快速开启", false));
    }
}
