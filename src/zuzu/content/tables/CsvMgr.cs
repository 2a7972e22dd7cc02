using System.Text;
using Stage;

namespace Zuzu;

/// <summary>Gets the configuration at the start and hands its tables out.</summary>
public class CsvMgr : SingleFramework<CsvMgr>
{
    private const string KeptVersion = "NimboConfigVersions";

    private string bundlePath = "/Android/Csvs/androidconfig";
    private Shelf? configBundle;

    /// <summary>The app's data folder, without a separator at its end.</summary>
    public string dataFolderPath => Path.TrimEndingDirectorySeparator(ZuzuApp.Settings.DataFolder);

    private string Kept => SafePath.InData(bundlePath);
    private string Shipped => ZuzuApp.Settings.ShippedFolder + bundlePath;

    /// <summary>Opens the configuration, fetched anew if the server announces another version, then the managers that it feeds.</summary>
    public void Init(string configVersions)
    {
        Object.KeepAcrossScenes();
        LoadConfig(bundlePath, configVersions);
    }

    /// <summary>Does so for the configuration at a path below the download host, the data folder and the shipped files.</summary>
    public void LoadConfig(string path, string configVersions)
    {
        bundlePath = path;
        Close();
        if (configVersions == ZuzuApp.Preferences.Text(KeptVersion, "0") && (configBundle = PackedBundle.Open(Kept)) != null)
            LoadOver();
        else
            Engine.Start(Fetch(configVersions), this);
    }

    /// <summary>The text of a table; null when there is none.</summary>
    public string? LoadAssetBundle(string configName)
    {
        if (configBundle == null)
            OpenLast();
        return configBundle?.Read($"tables/{Path.ChangeExtension(configName, "csv")}") is { } text ? Encoding.UTF8.GetString(text) : null;
    }

    protected override void OnRemoved() => Close();

    /// <summary>Without an answer the last tables go on serving, and those that came with the program if there are none.</summary>
    private IEnumerator<Wait> Fetch(string version)
    {
        LoadingPage.Inst?.LoadText.Text = "正在更新资源列表, 请稍候...";
        using var download = new WebRequest(HttpMethod.Get, Http.downloadUrl2 + bundlePath, file: Kept,
            accepts: file => $"{Edition.OfFile(file)}" == version).Send();
        yield return Wait.Until(() => download.Done);
        if (download.Status == 200 && download.Error == "")
        {
            ZuzuApp.Preferences.Set(KeptVersion, version);
            ZuzuApp.Preferences.Save();
        }
        else
            Log.Error($"加载配置表报错---{download.Error}");
        OpenLast();
        LoadOver();
    }

    private void Close()
    {
        configBundle?.Dispose();
        configBundle = null;
    }

    private void OpenLast()
    {
        Close();
        configBundle = PackedBundle.Open(Kept) ?? PackedBundle.Open(Shipped);
    }

    /// <summary>The versions come before the preload, because the bundles are looked up in them.</summary>
    public void LoadOver()
    {
        _ = ParkourCsv_AIInfo.Instance;
        _ = ParkourCsv_HeroInfo.Instance;
        _ = ParkourCsv_QuestionBankInfo.Instance;
        _ = ParkourCsv_RankQuestionInfo.Instance;
        _ = ParkourCsv_SkillInfo.Instance;
        _ = PKCsv_QuestionInfoNew.Instance;
        _ = PKCsv_QuestionInfo.Instance;
        _ = OXCsv_QuestionInfo.Instance;
        _ = OXCsv_GradeSceneInfo.Instance;
        _ = OXCsv_AIInfo.Instance;
        _ = Md5Manager.Instance;
        ABManager.Instance.SetAbConfig();
    }
}
