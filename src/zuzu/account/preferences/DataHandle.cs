using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>Everything the app keeps for the user, as texts under keys.</summary>
public sealed partial class DataHandle
{
    private readonly Dictionary<string, string> dictionary = [];

    /// <summary>What changed and is not on its way to the server yet.</summary>
    private readonly Dictionary<string, string> newdictionary = [];

    /// <summary>Keys written before the server's copy was there: it counts more.</summary>
    private readonly HashSet<string> guessed = [];

    private readonly UserFiles files;
    private readonly string? owner;

    /// <summary>The server's copy was taken over at least once, so what is kept here can be trusted.</summary>
    private bool complete;

    /// <summary>What the user's file holds is here; until then nothing is written over it.</summary>
    private bool isRead = true;

    /// <param name="owner">Somebody else than the user, whose values lie in a file of that name.</param>
    public DataHandle(string? owner = null)
    {
        this.owner = owner;
        files = new(Global.filePath + owner);
        Load();
    }

    private string UserId => owner ?? Global.userInfo.UID;

    /// <summary>Reads the user's file; what was changed since stays as it is. False while the disk does not give it.</summary>
    public bool Load()
    {
        try
        {
            Read();
        }
        catch (IOException error)
        {
            Log.Error(error.Message);
        }
        return isRead;
    }

    private void Read()
    {
        isRead = UserId == "";
        if (isRead)
            return;
        var (values, unsent) = files.Read(UserId);
        foreach (var (key, value) in values)
            if (!newdictionary.ContainsKey(key))
                dictionary[key] = value;
        foreach (var (key, value) in unsent.Values)
            newdictionary.TryAdd(key, value);
        guessed.UnionWith(unsent.Guessed);
        complete |= unsent.Complete;
        isRead = true;
    }

    /// <summary>Writes the user's file and the device's preferences. What cannot be written now is written next time.</summary>
    public void Save()
    {
        ZuzuApp.Preferences.Save();
        DiskTrouble.Try(() =>
        {
            if (!isRead)
                Read();
            if (UserId == "")
                files.PutAway();
            else
                files.Write(dictionary, new(UserId, complete, Unsent(), guessed));
        });
    }

    public bool HasKey(string key) => dictionary.ContainsKey(key);

    /// <summary>The key waits to be sent.</summary>
    public bool HasNewKey(string key) => newdictionary.ContainsKey(key);

    public string GetValue(string key, string defaultValue) => dictionary.GetValueOrDefault(key, defaultValue);

    public void SetValue(string key, string value)
    {
        if (dictionary.TryGetValue(key, out var old) && old == value)
            return;
        dictionary[key] = value;
        if (!complete && !newdictionary.ContainsKey(key))
            guessed.Add(key);
        newdictionary[key] = value;
    }

    public int GetInt(string key, int defaultValue) =>
        int.TryParse(GetValue(key, ""), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public float GetFloat(string key, float defaultValue) =>
        float.TryParse(GetValue(key, ""), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public string GetString(string key, string defaultValue) => GetValue(key, defaultValue);

    public bool GetBool(string key, bool defaultValue) => HasKey(key) ? dictionary[key] is "true" or "True" : defaultValue;

    public void SetInt(string key, int value) => SetValue(key, value.ToString(CultureInfo.InvariantCulture));

    public void SetFloat(string key, float value) => SetValue(key, value.ToString("G7", CultureInfo.InvariantCulture));

    public void SetString(string key, string value) => SetValue(key, value);

    public void SetBool(string key, bool value) => SetValue(key, value ? "True" : "False");

    public void SetSpecialData(string key, string value) => SetValue(key, value);

    /// <summary>A value for scripts: a missing one is put there, as "0", or empty for sums of cards and gifts.</summary>
    public string getDictionary(string key)
    {
        var empty = key.Contains("CardSum") || key.Contains("GiftSum") ? "" : "0";
        if (GetValue(key, "") is { Length: > 0 } text)
            return text;
        dictionary.TryAdd(key, empty);
        return empty;
    }

    public void DeleteKey(string key)
    {
        dictionary.Remove(key);
        newdictionary.Remove(key);
        guessed.Remove(key);
    }

    /// <summary>Empties the store. The file keeps its content until the next <see cref="Save"/>.</summary>
    public void DeleteAll()
    {
        dictionary.Clear();
        newdictionary.Clear();
        guessed.Clear();
        onTheirWay = null;
        complete = fresh = false;
        isRead = true;
    }
}
