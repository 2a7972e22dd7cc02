using System.Text.Json;

namespace Zuzu;

/// <summary>Brings content to the app: what the start needs, scenes, single texts, pictures and sounds, whole lessons.</summary>
public partial class ABManager : CsvReader<AbConfig, ABManager>
{
    private const string KeptTable = "LocalABConfig26";

    private readonly Dictionary<string, AbConfig> rowsByPath = [];

    protected override string TableName => "ABConfig.csv";

    /// <summary>The address of a bundle on the download host.</summary>
    private static string Address(AbMd5Config bundle) => $"{Http.downloadUrl}/Android/{bundle.AbPath}";

    /// <summary>The copy of a bundle that came with the program, if there is one.</summary>
    private static string ShippedFile(AbMd5Config bundle) => Path.Combine(ZuzuApp.Settings.ShippedFolder, "Android", bundle.AbPath);

    /// <summary>The row of a bundle; of several with the same path the first counts.</summary>
    public AbConfig? GetAbConfigAbPath(string abPath) =>
        rowsByPath.GetValueOrDefault(abPath.Contains('/') ? abPath : abPath.ToLowerInvariant());

    protected override void LoadOver()
    {
        foreach (var row in ConfigList.Where(row => row.AbPath != ""))
            rowsByPath.TryAdd(row.AbPath, row);
        TakeKeptVersions();
    }

    private void TakeKeptVersions()
    {
        if (JsonData.Parse(ZuzuApp.Preferences.Text(KeptTable)) is { IsArray: true } kept)
        {
            var versions = new Dictionary<string, int>();
            foreach (var row in kept.Items)
                versions[row.Text(nameof(AbConfig.AbPath))] = row.Int(nameof(AbConfig.AbLastVersion));
            foreach (var row in ConfigList)
                row.AbLastVersion = versions.GetValueOrDefault(row.AbPath, -1);
        }
        ZuzuApp.Preferences.Set(KeptTable, JsonSerializer.Serialize(ConfigList));
        ZuzuApp.Preferences.Save();
    }
}
