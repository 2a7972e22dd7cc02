using Stage;

namespace Zuzu;

/// <summary>For the gallery: begins the countdown of its object.</summary>
public sealed class Countdown : Component
{
    public readonly Signal Over = new();

    [Child("")] private TextTimerTool timer = null!;

    public void Begin(int seconds) =>
        timer.UpdateTimer_Text("[HH]时[mm]分[ss]秒", NetTimeManager.Instance.NetNowTime.AddSeconds(seconds), "倒计时结束", Over.Raise);

    protected override void OnFirstFrame() => Begin(3600);
}
