/*
 * Keeps a game item's named values in one array per kind and finds them by tag. Load fills each
 * Value, from the preferences or from the default, and UpdatePreferences writes the persisting
 * ones back. Both build the key from prefix and tag, so they must be called with the same prefix
 * and the same useSecurePrefs to meet the same entries. A changed Value stays in memory until
 * UpdatePreferences runs.
 */
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>The named values of a game item, by kind; those that persist lie in the user's preferences.</summary>
[Record]
public class Variables
{
    /// <summary>
    /// The arrays start empty and not null, so lookups and loops also work on a record without
    /// variables.
    /// </summary>
    [Stored] public BoolVariable[] BoolVariables { get; set; } = [];
    [Stored] public IntVariable[] IntVariables { get; set; } = [];
    [Stored] public FloatVariable[] FloatVariables { get; set; } = [];
    [Stored] public StringVariable[] StringVariables { get; set; } = [];
    [Stored] public Vector2Variable[] Vector2Variables { get; set; } = [];
    [Stored] public Vector3Variable[] Vector3Variables { get; set; } = [];
    [Stored] public ColorVariable[] ColorVariables { get; set; } = [];

    /// <summary>
    /// Tags match exactly, case included. The first of several equal tags wins, and an unknown tag
    /// gives null; the other lookups work alike.
    /// </summary>
    public BoolVariable? GetBool(string tag) => Array.Find(BoolVariables, variable => variable.Tag == tag);
    public IntVariable? GetInt(string tag) => Array.Find(IntVariables, variable => variable.Tag == tag);
    public FloatVariable? GetFloat(string tag) => Array.Find(FloatVariables, variable => variable.Tag == tag);
    public StringVariable? GetString(string tag) => Array.Find(StringVariables, variable => variable.Tag == tag);
    public Vector2Variable? GetVector2(string tag) => Array.Find(Vector2Variables, variable => variable.Tag == tag);
    public Vector3Variable? GetVector3(string tag) => Array.Find(Vector3Variables, variable => variable.Tag == tag);
    public ColorVariable? GetColor(string tag) => Array.Find(ColorVariables, variable => variable.Tag == tag);

    /// <summary>Gives every variable its stored value, or its default.</summary>
    public void Load(string prefix, bool? useSecurePrefs = null)
    {
        Load(BoolVariables, prefix, (key, otherwise) => PreferencesFactory.GetBool(key, otherwise, useSecurePrefs));
        Load(FloatVariables, prefix, (key, otherwise) => PreferencesFactory.GetFloat(key, otherwise, useSecurePrefs));
        Load(IntVariables, prefix, (key, otherwise) => PreferencesFactory.GetInt(key, otherwise, useSecurePrefs));
        // A persisting string without a default falls back to an empty one, while one that does
        // not persist keeps its null.
        Load(StringVariables, prefix, (key, otherwise) => PreferencesFactory.GetString(key, otherwise ?? "", useSecurePrefs));
        // The reader can return null for vectors and colours; a vector then becomes zero, and a
        // colour white.
        Load(Vector2Variables, prefix, (key, otherwise) => PreferencesFactory.GetVector2(key, otherwise, useSecurePrefs) ?? default);
        Load(Vector3Variables, prefix, (key, otherwise) => PreferencesFactory.GetVector3(key, otherwise, useSecurePrefs) ?? default);
        Load(ColorVariables, prefix, (key, otherwise) => PreferencesFactory.GetColor(key, otherwise, useSecurePrefs) ?? SKColors.White);
    }

    /// <summary>
    /// Hands the current values to the setters, but does not itself call PreferencesFactory.Save.
    /// </summary>
    public void UpdatePreferences(string prefix, bool? useSecurePrefs = null)
    {
        Save(BoolVariables, prefix, (key, value) => PreferencesFactory.SetBool(key, value, useSecurePrefs));
        Save(FloatVariables, prefix, (key, value) => PreferencesFactory.SetFloat(key, value, useSecurePrefs));
        Save(IntVariables, prefix, (key, value) => PreferencesFactory.SetInt(key, value, useSecurePrefs));
        // Null is written as an empty string, so it does not come back as null.
        Save(StringVariables, prefix, (key, value) => PreferencesFactory.SetString(key, value ?? "", useSecurePrefs));
        Save(Vector2Variables, prefix, (key, value) => PreferencesFactory.SetVector2(key, value, useSecurePrefs));
        Save(Vector3Variables, prefix, (key, value) => PreferencesFactory.SetVector3(key, value, useSecurePrefs));
        Save(ColorVariables, prefix, (key, value) => PreferencesFactory.SetColor(key, value, useSecurePrefs));
    }

    /// <summary>
    /// For a struct, T? is here plain T and not a Nullable, so the vector and colour readers must
    /// replace null themselves.
    /// </summary>
    private static void Load<T>(Variable<T>[] variables, string prefix, Func<string, T?, T?> read)
    {
        // This overwrites Value, so changes that were not written before are lost. Prefix and tag
        // are joined without a separator: "Item1" and "Speed" give "Item1Speed".
        foreach (var variable in variables)
            variable.Value = variable.PersistChanges ? read(prefix + variable.Tag, variable.DefaultValue) : variable.DefaultValue;
    }

    /// <summary>
    /// Variables that do not persist are passed over, and Load puts them back to their default.
    /// </summary>
    private static void Save<T>(Variable<T>[] variables, string prefix, Action<string, T?> write)
    {
        foreach (var variable in variables)
            if (variable.PersistChanges)
                write(prefix + variable.Tag, variable.Value);
    }
}
