using System.Numerics;
using SkiaSharp;

namespace Zuzu;

/// <summary>The preferences kept in the user's file and on the server.</summary>
public class PreferencesHandler(DataHandle handle) : IPreferences
{
    public bool SupportsSecurePrefs => false;
    public bool UseSecurePrefs { get; set; }
    public bool AutoConvertUnsecurePrefs { get; set; }
    public string PassPhrase { set { } }

    public int GetInt(string key, int defaultValue = 0, bool? useSecurePrefs = null) => handle.GetInt(key, defaultValue);
    public float GetFloat(string key, float defaultValue = 0, bool? useSecurePrefs = null) => handle.GetFloat(key, defaultValue);
    public string GetString(string key, string defaultValue = "", bool? useSecurePrefs = null) => handle.GetString(key, defaultValue);
    public bool GetBool(string key, bool defaultValue = false, bool? useSecurePrefs = null) => handle.GetBool(key, defaultValue);
    public Vector2? GetVector2(string key, Vector2? defaultValue = null, bool? useSecurePrefs = null) => defaultValue;
    public Vector3? GetVector3(string key, Vector3? defaultValue = null, bool? useSecurePrefs = null) => defaultValue;
    public SKColor? GetColor(string key, SKColor? defaultValue = null, bool? useSecurePrefs = null) => defaultValue;

    public void SetInt(string key, int value, bool? useSecurePrefs = null) => handle.SetInt(key, value);
    public void SetFloat(string key, float value, bool? useSecurePrefs = null) => handle.SetFloat(key, value);
    public void SetString(string key, string value, bool? useSecurePrefs = null) => handle.SetString(key, value);
    public void SetBool(string key, bool value, bool? useSecurePrefs = null) => handle.SetBool(key, value);
    public void SetSpecialData(string key, string value) => handle.SetSpecialData(key, value);

    public void SetVector2(string key, Vector2 value, bool? useSecurePrefs = null)
    {
    }

    public void SetVector3(string key, Vector3 value, bool? useSecurePrefs = null)
    {
    }

    public void SetColor(string key, SKColor value, bool? useSecurePrefs = null)
    {
    }

    public bool HasKey(string key, bool? useSecurePrefs = null) => handle.HasKey(key);
    public void DeleteKey(string key, bool? useSecurePrefs = null) => handle.DeleteKey(key);
    public void DeleteAll() => handle.DeleteAll();
    public bool Load() => handle.Load();
    public void Save() => handle.Save();
    public void UploadData(Action<bool>? result, int type) => handle.UploadData(result, type);
    public void DownLoadData(Action<bool>? result) => handle.DownLoadData(result);
}
