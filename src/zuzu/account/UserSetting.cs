using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>Study time, rest and night, the steps of the guides, and where the child was last.</summary>
public sealed partial class UserSetting
{
    /// <summary>The study time that stands for no limit.</summary>
    public const float NoLimit = 99999;

    private const int ShortestStudyTime = 900;

    private static Preferences Device => ZuzuApp.Preferences;

    /// <summary>Seconds of study between two rests; never less than a quarter of an hour.</summary>
    public float StudyTime
    {
        get => Math.Max(PreferencesFactory.GetFloat("StudyTime", 2100), ShortestStudyTime);
        set => PreferencesFactory.SetFloat("StudyTime", Math.Max(value, ShortestStudyTime));
    }

    /// <summary>Seconds of a rest.</summary>
    public float RectTime { get => PreferencesFactory.GetFloat("RectTime", 600); set => PreferencesFactory.SetFloat("RectTime", value); }

    /// <summary>When the night begins: hours × 100 + minutes.</summary>
    public float NightTime { get => PreferencesFactory.GetFloat("NightTime", 2300); set => PreferencesFactory.SetFloat("NightTime", value); }

    /// <summary>Parents have the limit on study time switched on.</summary>
    public bool isSetStudyTime { get => IsOn("isSetStudyTime", 1); set => Switch("isSetStudyTime", value); }

    /// <summary>There is a limit: it is switched on, and a time is chosen.</summary>
    public bool LimitsStudy => isSetStudyTime && StudyTime < NoLimit;

    /// <summary>Content may be fetched over a mobile network.</summary>
    public bool isNetDownload
    {
        get => PreferencesFactory.GetInt("isNetDownload") == 1;
        set => PreferencesFactory.SetInt("isNetDownload", value ? 1 : 0);
    }

    // the study clock, carried from one start of the app to the next
    public float SaveStudyTimer { get => Device.Float("StudyTimer"); set => Device.Set("StudyTimer", value); }
    public float SaveRestTimer { get => Device.Float("SaveRestTimer"); set => Device.Set("SaveRestTimer", value); }
    public float TemprestTimeSwitchTimer { get => Device.Float("TemprestTimeSwitchTimer"); set => Device.Set("TemprestTimeSwitchTimer", value); }
    public string LastTime { get => Device.Text("LastDay", "0"); set => Device.Set("LastDay", value); }
    public int TodayStudyTime { get => Device.Int("TodayStudyTime"); set => Device.Set("TodayStudyTime", value); }
    public bool isRest { get => IsOn("isRest"); set => Switch("isRest", value); }
    public bool isNight { get => IsOn("isNight"); set => Switch("isNight", value); }
    public bool isSetSaveRestTime { get; set; }

    /// <summary>How often the rest page and the sleep page were shown.</summary>
    public int PlayerRestTimes { get => PreferencesFactory.GetInt("PlayerRestTimes"); set => PreferencesFactory.SetInt("PlayerRestTimes", value); }
    public int PlayerSleepTimes { get => PreferencesFactory.GetInt("PlayerSleepTimes"); set => PreferencesFactory.SetInt("PlayerSleepTimes", value); }

    /// <summary>When the user first used the app, in ticks of universal time; 0 when not known yet.</summary>
    public long PlayerFirstTime
    {
        get => long.TryParse(PreferencesFactory.GetString("PlayerFirstTime"), out var ticks) ? ticks : 0;
        set => PreferencesFactory.SetString("PlayerFirstTime", value.ToString(CultureInfo.InvariantCulture));
    }

    public int CacheData { get => Device.Int("CacheData"); set => Device.Set("CacheData", value); }

    public bool uncompleted
    {
        get => Device.Int("uncompleted") != 0;
        set
        {
            Switch("uncompleted", value);
            Device.Save();
        }
    }

    private static bool IsOn(string key, int otherwise = 0) => Device.Int(key, otherwise) == 1;
    private static void Switch(string key, bool on) => Device.Set(key, on ? 1 : 0);
}
