using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>Makes its label count down to a time of the server's clock.</summary>
public sealed class TextTimerTool : Component
{
    private Action? _overback;
    private Motion? ticks;

    public DateTime Endtime { get; private set; }

    /// <summary>Shown while time remains, with [DD] [HH] [mm] [ss] filled in; without [DD] the hours go beyond 23.</summary>
    /// <remarks>[H] [m] [s] are the same without a leading zero.</remarks>
    public string Text_Show { get; private set; } = "";

    /// <summary>Shown once the time is up.</summary>
    public string default_text { get; private set; } = "";

    /// <summary>Begins the countdown; of one that runs, nobody hears any more.</summary>
    public void UpdateTimer_Text(string text, DateTime endtime, string dtext, Action? overback = null)
    {
        (Text_Show, Endtime, default_text, _overback) = (text, endtime, dtext, overback);
        Write("");
        ticks?.Kill();
        ticks = Engine.Motions.Repeat(0, 1, UpdateTimer).OwnedBy(this);
    }

    /// <summary>Ends the countdown where it is.</summary>
    public void Stop() => ticks?.Kill();

    public void UpdateTimer()
    {
        var left = Endtime - NetTimeManager.Instance.NetNowTime;
        if (left > TimeSpan.Zero)
        {
            var hours = Text_Show.Contains("[DD]") ? left.Hours : (int)left.TotalHours;
            Write(Text_Show.Replace("[DD]", left.Days.ToString(CultureInfo.InvariantCulture))
                .Replace("[HH]", $"{hours:00}").Replace("[mm]", $"{left.Minutes:00}").Replace("[ss]", $"{left.Seconds:00}")
                .Replace("[H]", $"{hours}").Replace("[m]", $"{left.Minutes}").Replace("[s]", $"{left.Seconds}"));
            return;
        }
        // whoever hears of the end may begin a new countdown
        var (over, ended) = (_overback, ticks);
        _overback = null;
        over?.Invoke();
        if (ticks == ended)
            Write(default_text);
    }

    private void Write(string text) => Get<Label>()?.Text = text;
}
