namespace Zuzu;

public sealed partial class UserSetting
{
    /// <summary>How far the child came in the first guide, on this device or another.</summary>
    public int GuideIndex
    {
        get => Math.Max(Device.Int("GuideIndex"), PreferencesFactory.GetInt("GuideIndex"));
        set
        {
            PreferencesFactory.SetInt("GuideIndex", value);
            Device.Set("GuideIndex", value);
        }
    }

    public int NewGuideIndex
    {
        get => PreferencesFactory.GetInt("NewGuideIndex");
        set
        {
            SaveStep("NewGuideIndex", value);
            PreferencesFactory.UploadData(null, 0);
        }
    }

    public int NewOldGuideIndex { get => PreferencesFactory.GetInt("NewOldGuideIndex"); set => SaveStep("NewOldGuideIndex", value); }
    public int NewUpdateGuideIndex { get => PreferencesFactory.GetInt("NewUpdateGuideIndex"); set => SaveStep("NewUpdateGuideIndex", value); }

    /// <summary>The guide to what is new is due; second grade has none.</summary>
    public bool NewUpdateGuideBo
    {
        get => Global.userInfo.StudyStage != "二年级" && PreferencesFactory.GetInt("NewUpdateGuideBo") == 1;
        set => SaveStep("NewUpdateGuideBo", value ? 1 : 0);
    }

    private static void SaveStep(string key, int value)
    {
        if (PreferencesFactory.HasKey(key) && PreferencesFactory.GetInt(key) == value)
            return;
        PreferencesFactory.SetInt(key, value);
        PreferencesFactory.Save();
    }
}
