namespace Zuzu;

public sealed partial class MainUserInfo
{
    // tools of the mascot's room
    public int HaveSuanpan { get => Number("haveSuanpan"); set => Keep("haveSuanpan", value); }
    public int HaveBalance { get => Number("HaveBalance"); set => Keep("HaveBalance", value); }
    public int HaveCard3 { get => Number("HaveCard3"); set => Keep("HaveCard3", value); }

    /// <summary>1 once the mascot's room was visited.</summary>
    public int IsFirstVavarAvur { get => Number("IsFirstVavarAvur"); set => Keep("IsFirstVavarAvur", value); }

    // which monsters of the monster house are free
    public string UnlockMonster { get => Text("UnlockMonster"); set => Keep("UnlockMonster", value); }
    public string UnlockMonsterFirst { get => Text("UnlockMonsterFirst"); set => Keep("UnlockMonsterFirst", value); }
    public string UnlockHardMonsterFirst { get => Text("UnlockHardMonsterFirst"); set => Keep("UnlockHardMonsterFirst", value); }

    // hints that are shown once; left for scripts
    public bool ShowHjhd_Part { get => Flag("ShowHjhd_Part"); set => Keep("ShowHjhd_Part", value); }
    public bool ShowHjhd_SecondCome_Part { get => Flag("ShowHjhd_SecondCome_Part", false); set => Keep("ShowHjhd_SecondCome_Part", value); }
    public bool ShowGiftBox_EndPart { get => Flag("ShowGiftBox_endPart"); set => Keep("ShowGiftBox_endPart", value); }
    public bool ShowGiftBox_EndSetting { get => Flag("ShowGiftBox_endSetting"); set => Keep("ShowGiftBox_endSetting", value); }
    public bool ShowGiftBox_EndKnowledge { get => Flag("ShowGiftBox_endKnowledge"); set => Keep("ShowGiftBox_endKnowledge", value); }
    public bool ShowWeChatUI_EndWorld { get => Flag("ShowWeChatUI_EndWorld"); set => Keep("ShowWeChatUI_EndWorld", value); }
    public bool ShowWeChatUI_EndSetting { get => Flag("ShowWeChatUI_EndSetting"); set => Keep("ShowWeChatUI_EndSetting", value); }
    public bool ShowWeChatUI_EndKnowledge { get => Flag("ShowWeChatUI_EndKnowledge"); set => Keep("ShowWeChatUI_EndKnowledge", value); }
    public string Rec_ID { get => Device.Text("Rec_ID_"); set => Device.Set("Rec_ID_", value); }
    public string FilePath { get => Device.Text("FilePath"); set => Device.Set("FilePath", value); }

    private static int Number(string key) => PreferencesFactory.GetInt(key);
    private static string Text(string key) => PreferencesFactory.GetString(key);
    private static bool Flag(string key, bool otherwise = true) => PreferencesFactory.GetBool(key, otherwise);
    private static void Keep(string key, int value) => PreferencesFactory.SetInt(key, value);
    private static void Keep(string key, string value) => PreferencesFactory.SetString(key, value);
    private static void Keep(string key, bool value) => PreferencesFactory.SetBool(key, value);
}
