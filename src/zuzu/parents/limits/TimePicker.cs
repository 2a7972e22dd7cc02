using Stage;

namespace Zuzu;

/// <summary>Two wheels for any time of the day.</summary>
public sealed class TimePicker : Component
{
    [Child("Hour")] private SpinPicker hour = null!;
    [Child("Minute")] private SpinPicker minute = null!;
    [Child("OK")] private Button ok = null!;

    /// <summary>Shows the wheels at a time; only "OK" reports the hour and the minute.</summary>
    public void Ask(NightRule begin, Action<int, int> chosen)
    {
        Object.Visible = true;
        (hour.Index, minute.Index) = begin;
        ok.Clicked.Set(() =>
        {
            Object.Visible = false;
            chosen(hour.Index, minute.Index);
        });
    }
}
