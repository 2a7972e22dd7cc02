using System.Text.Json;

namespace Zuzu;

/// <summary>Brings content to the app: what the start needs, scenes, single texts, pictures and sounds, whole lessons.</summary>
public partial class ABManager : CsvReader<AbConfig, ABManager>
{
    private const string KeptTable = "LocalABConfig26";

    /// <summary>The rows by their paths.</summary>
    public Dictionary<string, AbConfig> abDictionaryWithName { get; } = [];

    /// <summary>Goes before the path of a bundle on the download host.</summary>
    public string GetFileUpLoadPath => Http.downloadUrl + "/Android/";

    /// <summary>The same for what the start fetches.</summary>
    public string GetFileUpLoadPath1 => Http.downloadUrl2 + "/Android/";

    /// <inheritdoc cref="Md5Manager.dataFolderPath"/>
    public string dataFolderPath => Md5Manager.Instance.dataFolderPath;

    protected override string TableName => "ABConfig.csv";

    /// <summary>The copy of a bundle that came with the program, if there is one.</summary>
    private static string ShippedFile(AbMd5Config bundle) => Path.Combine(ZuzuApp.Settings.ShippedFolder, "Android", bundle.AbPath);

    /// <summary>The row of a bundle; of several with the same path the first counts.</summary>
    public AbConfig? GetAbConfigAbPath(string abPath) =>
        abDictionaryWithName.GetValueOrDefault(abPath.Contains('/') ? abPath : abPath.ToLowerInvariant());

    /// <inheritdoc cref="Md5Manager.GetAbFullPath(string, int)"/>
    public string GetAbFullPath(string abpath, int version) => Md5Manager.Instance.GetAbFullPath(abpath, version);

    /// <inheritdoc cref="Md5Manager.GetAbFullPath(string, string)"/>
    public string GetAbFullPath(string abpath, string tag) => Md5Manager.Instance.GetAbFullPath(abpath, tag);

    public void SaveLocalAbConfig()
    {
        ZuzuApp.Preferences.Set(KeptTable, JsonSerializer.Serialize(ConfigList));
        ZuzuApp.Preferences.Save();
    }

    /// <summary>Brings the stored table up to date, and fetches what the start lacks.</summary>
    public void SetAbConfig()
    {
        ComparisonAbConfig();
        SaveLocalAbConfig();
        PreLoadAbData();
    }

    protected override void LoadOver() => CalaAbConfig();

    public void CalaAbConfig()
    {
        abDictionaryWithName.Clear();
        foreach (var row in ConfigList.Where(row => row.AbPath != ""))
            abDictionaryWithName.TryAdd(row.AbPath, row);
    }

    /// <summary>Takes the versions that were fetched last from the table as it was stored.</summary>
    public void ComparisonAbConfig()
    {
        if (JsonData.Parse(ZuzuApp.Preferences.Text(KeptTable)) is not { IsArray: true } kept)
            return;
        var versions = new Dictionary<string, int>();
        foreach (var row in kept.Items)
            versions[row.Text(nameof(AbConfig.AbPath))] = row.Int(nameof(AbConfig.AbLastVersion));
        foreach (var row in ConfigList)
            row.AbLastVersion = versions.GetValueOrDefault(row.AbPath, -1);
    }
}
