using System.Globalization;

namespace Zuzu;

/// <summary>The server's time, so that a wrong clock on the device does no harm. All dates are those of UTC+8.</summary>
public class NetTimeManager : SingleFramework<NetTimeManager>
{
    /// <summary>A computer that has drawn no frames for so many seconds has slept.</summary>
    private const double ShortestSleep = 10;

    private bool isFocus = true;
    private DateTime today;

    /// <summary>What <see cref="Unseen"/> was when the clock was last known to be right.</summary>
    private double unseen;

    public NetTimeManager() => isSetDontDestoryOnLoad = true;

    /// <summary>The server time that was set last.</summary>
    public DateTime NetTime { get; private set; }

    /// <summary>The app's real time, in seconds, when it was set.</summary>
    public double starttime { get; private set; }

    public DateTime NetNowTime => NetTime.AddSeconds(Clock.RealTime - starttime);

    /// <summary>Now in Unix seconds, whatever zone the device is in.</summary>
    public long UnixNow => (long)(NetNowTime - ToolKit.ConvertStringToDateTime("0")).TotalSeconds;

    /// <summary>The device's clock, less the seconds in which frames were drawn: a sleep adds to it.</summary>
    private static double Unseen => Clock.Now.ToUnixTimeSeconds() - Clock.RealTime;

    /// <summary>Sets the clock by Unix seconds from the server; testers keep the device's time.</summary>
    public void SetTime(string stime)
    {
        if (Global.IsGm() || !IsTime(stime))
            return;
        NetTime = ToolKit.ConvertStringToDateTime(stime);
        starttime = Clock.RealTime;
    }

    /// <summary>Asks the server for the time.</summary>
    public void getSTime() => Engine.Start(ToolKit.GetHttp(Http.serverUrl2 + "/api/get_time/", request =>
    {
        if (request.Status == 200 && request.Data?.Get("time") is { } time)
            SetTime(time.ToString());
    }), this);

    protected override void OnCreated()
    {
        NetTime = ToolKit.ConvertStringToDateTime(Clock.Now.ToUnixTimeSeconds().ToString(CultureInfo.InvariantCulture));
        (starttime, today, unseen) = (Clock.RealTime, NetTime.Date, Unseen);
        base.OnCreated();
    }

    /// <summary>After a sleep the clock is set again. An app that is left open overnight tells its pages of the new day.</summary>
    protected override void OnFrame()
    {
        if (Math.Abs(Unseen - unseen) > ShortestSleep)
        {
            unseen = Unseen;
            getSTime();
        }
        if (today == NetNowTime.Date)
            return;
        today = NetNowTime.Date;
        Nimbo_Messager.Instance.TriggerMessage(new Msg_NewDay());
    }

    /// <summary>Back at the app, the clock is set again; the start has its own way.</summary>
    protected override void OnFocus(bool focused)
    {
        isFocus = focused && !isFocus;
        if (isFocus)
            getSTime();
    }

    private static bool IsTime(string seconds) =>
        seconds == "" || (double.TryParse(seconds, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && value is >= 0 and < 1e11);
}
