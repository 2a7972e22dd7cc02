namespace Zuzu;

/// <summary>A mark on this device that something was done today, until the day of <see cref="Global.Days"/> changes.</summary>
/// <remarks>A day is noted only when a mark goes. So the very first mark goes once more on its own day.</remarks>
/// <param name="key">Holds the mark.</param>
/// <param name="dayKey">Holds the day on which a mark last went.</param>
public sealed class DayMark(string key, string dayKey)
{
    public bool IsSet
    {
        get
        {
            var device = ZuzuApp.Preferences;
            if (device.Int(key) == 0 || device.Int(dayKey) >= Global.Days)
                return device.Int(key) != 0;
            device.Set(key, 0);
            device.Set(dayKey, Global.Days);
            return false;
        }
        set => ZuzuApp.Preferences.Set(key, value ? 1 : 0);
    }
}
