using System.Numerics;
using SkiaSharp;

namespace Zuzu;

/// <summary>A store of values under keys that belongs to one user.</summary>
/// <remarks>Nothing is enciphered: what asks for it is accepted and has no effect. Vectors and colours are not kept.</remarks>
public interface IPreferences
{
    bool SupportsSecurePrefs { get; }
    bool UseSecurePrefs { get; set; }
    bool AutoConvertUnsecurePrefs { get; set; }
    string PassPhrase { set; }

    void DeleteAll();
    void DeleteKey(string key, bool? useSecurePrefs = null);
    float GetFloat(string key, float defaultValue = 0, bool? useSecurePrefs = null);
    int GetInt(string key, int defaultValue = 0, bool? useSecurePrefs = null);
    string GetString(string key, string defaultValue = "", bool? useSecurePrefs = null);
    bool GetBool(string key, bool defaultValue = false, bool? useSecurePrefs = null);
    Vector2? GetVector2(string key, Vector2? defaultValue = null, bool? useSecurePrefs = null);
    Vector3? GetVector3(string key, Vector3? defaultValue = null, bool? useSecurePrefs = null);
    SKColor? GetColor(string key, SKColor? defaultValue = null, bool? useSecurePrefs = null);
    bool HasKey(string key, bool? useSecurePrefs = null);
    void Save();
    void UploadData(Action<bool>? result, int type);
    void SetSpecialData(string key, string value);
    void DownLoadData(Action<bool>? result);
    void SetFloat(string key, float value, bool? useSecurePrefs = null);
    void SetInt(string key, int value, bool? useSecurePrefs = null);
    void SetString(string key, string value, bool? useSecurePrefs = null);
    void SetBool(string key, bool value, bool? useSecurePrefs = null);
    void SetVector2(string key, Vector2 value, bool? useSecurePrefs = null);
    void SetVector3(string key, Vector3 value, bool? useSecurePrefs = null);
    void SetColor(string key, SKColor value, bool? useSecurePrefs = null);
}
