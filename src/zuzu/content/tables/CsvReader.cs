namespace Zuzu;

/// <summary>A configuration table, read when it is first asked for and kept for the whole run.</summary>
/// <typeparam name="TData">The rows.</typeparam>
/// <typeparam name="TType">The table's own class.</typeparam>
public abstract class CsvReader<TData, TType> : SingleFramework<TType>
    where TData : ConfigBase, new()
    where TType : CsvReader<TData, TType>, new()
{
    /// <summary>All rows in the order of the file; none when there is no such table.</summary>
    public List<TData> ConfigList { get; private set; } = [];

    /// <summary>The table's name in the configuration.</summary>
    protected abstract string TableName { get; }

    public override void Init()
    {
        Object.KeepAcrossScenes();
        LoadTxt(TableName);
    }

    /// <summary>Reads a table of the configuration; nothing happens when there is none of that name.</summary>
    public void LoadTxt(string configpath)
    {
        if (CsvMgr.Instance.LoadAssetBundle(configpath) is not { } text)
            return;
        LoadConfig(CsvParser.DoParseByFileContent<TData>(text));
        U.Log($"{configpath}配置表加载完毕");
    }

    /// <summary>Takes a list of rows as the table.</summary>
    public void LoadConfig(object modelobject)
    {
        ConfigList = (List<TData>)modelobject;
        LoadOver();
    }

    /// <summary>Called once the rows are there: the place to index them.</summary>
    protected virtual void LoadOver()
    {
    }

    /// <summary>The rows by a column; of several with the same value the last counts.</summary>
    protected Dictionary<TKey, TData> IndexBy<TKey>(Func<TData, TKey> key) where TKey : notnull
    {
        var index = new Dictionary<TKey, TData>();
        foreach (var row in ConfigList)
            index[key(row)] = row;
        return index;
    }
}
