using System.Numerics;
using SkiaSharp;

namespace Zuzu;

/// <summary>The user's own store: progress, settings, steps of guides. It follows the user to other devices.</summary>
public static class PreferencesFactory
{
    private static IPreferences? _instance;

    /// <summary>Set: read and written instead of the user's store. The server never hears of it.</summary>
    internal static IPreferences? StandIn { get; set; }

    private static IPreferences Own => _instance ??= new PreferencesHandler(new DataHandle());
    private static IPreferences Store => StandIn ?? Own;

    public static bool SupportsSecurePrefs => Store.SupportsSecurePrefs;
    public static bool UseSecurePrefs { get => Store.UseSecurePrefs; set => Store.UseSecurePrefs = value; }
    public static bool AutoConvertUnsecurePrefs { get => Store.AutoConvertUnsecurePrefs; set => Store.AutoConvertUnsecurePrefs = value; }
    public static string PassPhrase { set => Store.PassPhrase = value; }

    public static int GetInt(string key, int defaultValue = 0, bool? useSecurePrefs = null) => Store.GetInt(key, defaultValue, useSecurePrefs);
    public static float GetFloat(string key, float defaultValue = 0, bool? useSecurePrefs = null) => Store.GetFloat(key, defaultValue, useSecurePrefs);
    public static string GetString(string key, string defaultValue = "", bool? useSecurePrefs = null) => Store.GetString(key, defaultValue, useSecurePrefs);
    public static bool GetBool(string key, bool defaultValue = false, bool? useSecurePrefs = null) => Store.GetBool(key, defaultValue, useSecurePrefs);
    public static Vector2? GetVector2(string key, Vector2? defaultValue = null, bool? useSecurePrefs = null) => Store.GetVector2(key, defaultValue, useSecurePrefs);
    public static Vector3? GetVector3(string key, Vector3? defaultValue = null, bool? useSecurePrefs = null) => Store.GetVector3(key, defaultValue, useSecurePrefs);
    public static SKColor? GetColor(string key, SKColor? defaultValue = null, bool? useSecurePrefs = null) => Store.GetColor(key, defaultValue, useSecurePrefs);

    public static void SetInt(string key, int value, bool? useSecurePrefs = null) => Store.SetInt(key, value, useSecurePrefs);
    public static void SetFloat(string key, float value, bool? useSecurePrefs = null) => Store.SetFloat(key, value, useSecurePrefs);
    public static void SetString(string key, string value, bool? useSecurePrefs = null) => Store.SetString(key, value, useSecurePrefs);
    public static void SetBool(string key, bool value, bool? useSecurePrefs = null) => Store.SetBool(key, value, useSecurePrefs);
    public static void SetVector2(string key, Vector2 value, bool? useSecurePrefs = null) => Store.SetVector2(key, value, useSecurePrefs);
    public static void SetVector3(string key, Vector3 value, bool? useSecurePrefs = null) => Store.SetVector3(key, value, useSecurePrefs);
    public static void SetColor(string key, SKColor value, bool? useSecurePrefs = null) => Store.SetColor(key, value, useSecurePrefs);
    public static void SetSpecialData(string key, string value) => Store.SetSpecialData(key, value);

    public static bool HasKey(string key) => Store.HasKey(key);
    public static void DeleteKey(string key) => Store.DeleteKey(key);

    /// <summary>Empties the store; the file follows with the next <see cref="Save"/>.</summary>
    public static void DeleteAll() => Store.DeleteAll();

    /// <summary>Reads the file again, over what is in memory. False while the disk does not give it.</summary>
    public static bool Load() => ((PreferencesHandler)Store).Load();

    /// <summary>Writes everything to disk, and the device's preferences with it.</summary>
    public static void Save() => Store.Save();

    /// <summary>Sends the server what it does not have yet; type 1 sends the whole store.</summary>
    /// <param name="result">Hears once whether the exchange worked.</param>
    public static void UploadData(Action<bool>? result, int type = 0) => Own.UploadData(result, type);

    /// <summary>Takes over what the server keeps for the user.</summary>
    /// <inheritdoc cref="UploadData" path="/param"/>
    public static void DownLoadData(Action<bool>? result) => Own.DownLoadData(result);

    public static bool IsFlagSet(string key) => GetInt(key) == 1;

    public static void SetFlag(string key) => SetInt(key, 1);

    public static void ClearFlag(string key) => DeleteKey(key);

    /// <summary>Sets a flag once, and only after another one, if it names one; true when it was set now.</summary>
    public static bool CheckAndSetFlag(string key, string? setAfterKey = null)
    {
        if (IsFlagSet(key) || (!string.IsNullOrEmpty(setAfterKey) && !IsFlagSet(setAfterKey)))
            return false;
        SetFlag(key);
        Save();
        return true;
    }
}
