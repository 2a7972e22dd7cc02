/*
 * Prepares the library for one scene and then enters it. The first frame trims the cache if much
 * was downloaded, releases the bundles of the previous load, and starts FetchAndEnter unless
 * mobile data is not allowed. That routine downloads the manifest, then each needed bundle and the
 * target, and puts those that open into the library. Opened is static, so the next instance can
 * release what this one added.
 */
using Stage;

namespace Zuzu;

/// <summary>
/// Loads the scene that <see cref="ToolKit.loadName"/> names straight from the download host, past the tables of versions.
/// What it fetched last serves when the host does not answer.
/// </summary>
public sealed class LoadingDemo : Component
{
    private const long Megabyte = 1 << 20;
    private const long CappedFrom = 100 * Megabyte;
    private const long Cap = 500 * Megabyte;
    private const string Cache = "BundleCache";
    private const string Downloaded = "DownloadedBytes";

    private static readonly List<Shelf> Opened = [];

    protected override void OnFirstFrame()
    {
        if (PreferencesFactory.GetInt(Downloaded) > CappedFrom)
            CapCache();
        Global.SetRequestedLandscapeOrientation();
        Release();
        // Release has already run, so without a download Enter finds only scenes that the library
        // still has.
        if (ZuzuApp.Settings.Network() == NetworkKind.Carrier && !Global.setting.isNetDownload)
        {
            ShowTip.Instance.ShowMessageDelayHide("学习内容需要下载，使用移动网络下载请至爸妈专区设置");
            Enter();
        }
        else
            Engine.Start(FetchAndEnter());
    }

    /// <summary>The manifest is a JSON object that lists for each bundle those that it needs.</summary>
    private static IEnumerator<Wait> FetchAndEnter()
    {
        var manifest = SafePath.InData($"{Cache}/Android");
        // The seconds in the address change with time, so a cache keyed by address does not answer
        // with an old manifest.
        yield return Fetch($"{Http.downloadUrl}/Android?version={Clock.Now.ToUnixTimeSeconds()}", manifest);
        var target = ToolKit.loadName.ToLowerInvariant();
        var needs = JsonData.Parse(File.Exists(manifest) ? File.ReadAllText(manifest) : "")?.Get(target)?.Items ?? [];
        // The target comes last, after what it needs; with nothing listed it is still fetched
        // alone.
        foreach (var bundle in needs.Select(name => name.ToString()).Append(target))
        {
            if (SafePath.Below(SafePath.InData($"{Cache}/bundles"), bundle) is not { } file)
                continue;
            yield return Fetch(ABManager.Instance.GetFileUpLoadPath + bundle, file);
            if (PackedBundle.Open(file) is not { } shelf)
                continue;
            Opened.Add(shelf);
            Library.Add(shelf);
        }
        Enter();
    }

    private static Wait Fetch(string address, string file)
    {
        var isDone = false;
        Nimbo_WebRequest.Instance.DownloadFile(address, file, request =>
        {
            isDone = true;
            var sum = PreferencesFactory.GetInt(Downloaded) + request.Length.Received;
            // The running total stops at 2,147,483,647 instead of overflowing the stored int.
            PreferencesFactory.SetInt(Downloaded, (int)Math.Min(sum, int.MaxValue));
        });
        return Wait.Until(() => isDone);
    }

    /// <summary>
    /// Falls back to MainWorlds, then MainPage; First throws when the library has none of the
    /// three.
    /// </summary>
    private static void Enter() =>
        Scenes.LoadInBackground(new[] { ToolKit.loadName, "MainWorlds", "MainPage" }.First(Library.HasScene));

    private static void Release()
    {
        Opened.ForEach(Library.Remove);
        Opened.Clear();
        ABManager.Instance.UnLoadAllAb();
        meminfo.gc_Collect();
    }

    /// <summary>Keeps the newest files, as many as fit.</summary>
    private static void CapCache()
    {
        var size = 0L;
        var files = Directory.CreateDirectory(SafePath.InData(Cache)).GetFiles("*", SearchOption.AllDirectories);
        foreach (var file in files.OrderByDescending(file => file.LastWriteTimeUtc))
            if ((size += file.Length) > Cap)
                file.Delete();
    }
}
