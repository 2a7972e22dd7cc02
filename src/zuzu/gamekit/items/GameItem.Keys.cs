namespace Zuzu;

// Where the item keeps its progress. These names stand in stored files and on the server: "P57.L1101.HS" is
// the best score (HS) of part 1101 (L) in the course package 57 (P).
public partial class GameItem
{
    private string _prefsPrefix = "";

    private bool IsPlayer => IdentifierBase == "Player";

    /// <summary>The item's own piece of its keys after the package's, as that is now.</summary>
    private string _prefsPrefixPlayer => IsPlayer ? CurrentPackage.Prefix : $"{CurrentPackage.Prefix}{IdentifierBasePrefs}{number}.";

    /// <summary>The key of a setting without the package; for a package itself, with it.</summary>
    public string FullKey(string key) => (_prefsPrefix.StartsWith('P') ? CurrentPackage.Prefix : _prefsPrefix) + key;

    public int GetSettingInt(string key, int defaultValue = 0) => PreferencesFactory.GetInt(SettingKey(key), defaultValue);
    public float GetSettingFloat(string key, float defaultValue = 0) => PreferencesFactory.GetFloat(SettingKey(key), defaultValue);
    public string GetSettingString(string key, string defaultValue = "") => PreferencesFactory.GetString(SettingKey(key), defaultValue);
    public bool GetSettingBool(string key, bool defaultValue = false) => GetSettingInt(key, defaultValue ? 1 : 0) == 1;

    /// <summary>Stores a value; one that equals the default is taken out instead.</summary>
    public void SetSetting(string key, int value, int defaultValue = 0)
    {
        if (value == defaultValue)
            PreferencesFactory.DeleteKey(SettingKey(key));
        else
            PreferencesFactory.SetInt(SettingKey(key), value);
    }

    /// <inheritdoc cref="SetSetting(string, int, int)"/>
    public void SetSetting(string key, string? value, string? defaultValue = null)
    {
        if (value == null || value == defaultValue)
            PreferencesFactory.DeleteKey(SettingKey(key));
        else
            PreferencesFactory.SetString(SettingKey(key), value);
    }

    /// <inheritdoc cref="SetSetting(string, int, int)"/>
    public void SetSettingFloat(string key, float value, float defaultValue = 0)
    {
        if (Nearly.Equal(value, defaultValue))
            PreferencesFactory.DeleteKey(SettingKey(key));
        else
            PreferencesFactory.SetFloat(SettingKey(key), value);
    }

    /// <summary>Notes that something was reached: what is true once stays true.</summary>
    public void SetSetting(string key, bool value, bool defaultValue = false)
    {
        if (value != defaultValue && GetSettingInt(key) == 0)
            PreferencesFactory.SetInt(SettingKey(key), value ? 1 : 0);
    }

    /// <summary>Puts the item's state into the store. Whoever needs it on disk saves the store afterwards.</summary>
    public virtual void UpdatePreferences()
    {
        SetSetting("IsU", IsUnlocked ? 1 : 0);
        SetSetting("IsUAS", IsUnlockedAnimationShown ? 1 : 0);
        if (HighScoreLocalPlayers != 0)
            PreferencesFactory.SetInt(FullKey("HSLP"), HighScoreLocalPlayers);
        if (HighScoreLocalPlayersPlayerNumber != -1)
            PreferencesFactory.SetInt(FullKey("HSLPN"), HighScoreLocalPlayersPlayerNumber);
        Variables.UpdatePreferences(_prefsPrefixPlayer);
        foreach (var counter in counters)
            counter.UpdatePreferences();
    }

    private string SettingKey(string key) => IsPlayer ? FullKey(key) : Owner.FullKey(FullKey(key));

    private Player Owner => Player ?? throw new InvalidOperationException($"{IdentifierBase} {number} belongs to no course package");
}
