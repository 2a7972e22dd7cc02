namespace Zuzu;

/// <summary>Texts by their keys; of two rows with one key the first counts.</summary>
public sealed class LocalizationManager : SingleFramework<LocalizationManager>
{
    /// <summary>The table's path below "texts/".</summary>
    public string LocalizationConfigCSV = "toolbox/words.csv";

    public Dictionary<string, LocalizationConfig> allDic { get; } = [];

    /// <summary>In simplified characters; empty for a key that is not there.</summary>
    public string GetValue(string _key) => allDic.GetValueOrDefault(_key)?.zh_CN ?? "";

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var row in TextTable.Rows<LocalizationConfig>(LocalizationConfigCSV))
            allDic.TryAdd(row.str_Key, row);
    }
}
