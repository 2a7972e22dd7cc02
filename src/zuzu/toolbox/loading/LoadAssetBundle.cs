/*
 * Turns a bundle name into loaded bundles and objects. ReadWithDependencies opens the manifest,
 * follows its loading order and reads each file into memory; Keep then enters the needed bundles
 * into the library and caches the requested one in dicAssetBundleCools. Objects go to
 * dicObjectCools under their own name. Both caches are static, and a name that one already holds
 * is refused with an exception.
 */
using Stage;

namespace Zuzu;

/// <summary>Opens bundles of a folder together with those that they need. Each cache takes a name only once.</summary>
public sealed partial class LoadAssetBundle : SingleFramework<LoadAssetBundle>
{
    public LoadAssetBundle() => isSetDontDestoryOnLoad = true;

    /// <summary>The address of what came with the program.</summary>
    public static string PathURL => GeneralVariable.PackageAssetsPath;

    public static Dictionary<string, ContentBundle> dicAssetBundleCools { get; } = [];
    public static Dictionary<string, object?> dicObjectCools { get; } = [];

    public ContentBundle? GetAssetBundleFromCool(string AssetBundleName) => dicAssetBundleCools.GetValueOrDefault(AssetBundleName);

    public object? GetObjectFromCool(string ObjectName) => dicObjectCools.GetValueOrDefault(ObjectName);

    public ContentBundle GetAssetBundleByAssetName(string ManifestName, string AssetName, string LocalPath) =>
        Keep(AssetName, ReadWithDependencies(ManifestName, AssetName, LocalPath));

    public void GetAssetBundleByAssetName_Async(string ManifestName, string AssetName, string LocalPath, Action? actionLoadOver) =>
        Engine.Start(AssetBundle_AsyncLoad(ManifestName, AssetName, LocalPath, actionLoadOver), this);

    /// <summary>Reads the files in the background; nothing is called when one of them fails.</summary>
    public IEnumerator<Wait> AssetBundle_AsyncLoad(string ManifestName, string AssetName, string LocalPath, Action? actionLoadOver)
    {
        var reading = Task.Run(() => ReadWithDependencies(ManifestName, AssetName, LocalPath));
        // Waits for the read to finish or fail, so that only the reading runs in the background
        // and Keep changes the static cache from this routine.
        yield return Reading.End(reading, this);
        // GetResult rethrows what the reading threw, which skips both Keep and the callback.
        Keep(AssetName, reading.GetAwaiter().GetResult());
        actionLoadOver?.Invoke();
    }

    /// <summary>Takes one object from a bundle, which is released again.</summary>
    public T? Get_T_FromAssetsBundle<T>(string ManifestName, string AssetName, string TName, string LocalPath) where T : class
    {
        // Checked before any file is read, so a known object name costs no loading and leaves the
        // bundle cache as it was.
        RefuseKnown(dicObjectCools, TName);
        var bundle = GetAssetBundleByAssetName(ManifestName, AssetName, LocalPath);
        var asset = bundle.LoadAsset<T>(TName);
        dicObjectCools.Add(TName, asset);
        // Takes the bundle out of the library only; its entry in dicAssetBundleCools stays.
        bundle.Unload();
        return asset;
    }

    public SceneObject? Get_SceneObject_LoadAssetFromLocalFile(string manifest, string bundle, string template, string folder) =>
        Get_T_FromAssetsBundle<SceneObject>(manifest, bundle, template, folder);

    public IEnumerator<Wait> T_Object_AsyncLoad<T>(ContentBundle assetBundle, string ObjectName, Action? actionLoadObjectOver)
        where T : class
    {
        yield return Wait.Frame;
        // A null asset is cached too, and Add throws when the name is there already.
        dicObjectCools.Add(ObjectName, assetBundle.LoadAsset<T>(ObjectName));
        actionLoadObjectOver?.Invoke();
    }

    private static List<ContentBundle> ReadWithDependencies(string manifest, string name, string folder) =>
        ReadManifest(FileIn(folder, manifest)).InLoadingOrder(name).ConvertAll(each => ContentBundle.FromFile(FileIn(folder, each)));

    private static AssetBundleManifest ReadManifest(string file) => new(ContentBundle.FromFile(file));

    /// <summary>The last of the bundles is the one that was asked for.</summary>
    private static ContentBundle Keep(string name, List<ContentBundle> bundles)
    {
        RefuseKnown(dicAssetBundleCools, name);
        // Needed bundles enter the library here; the requested one follows with its first
        // LoadAsset.
        foreach (var needed in bundles.SkipLast(1))
            needed.LoadAllAssets();
        return dicAssetBundleCools[name] = bundles[^1];
    }

    private static void RefuseKnown<T>(Dictionary<string, T> cache, string name)
    {
        if (cache.ContainsKey(name))
            throw new ArgumentException($"'{name}' is loaded already");
    }

    /// <summary>
    /// Names that SafePath refuses end in an exception, so no path is built from them.
    /// </summary>
    private static string FileIn(string folder, string name) =>
        SafePath.Below(folder, name) ?? throw new ArgumentException($"'{name}' names no file of the folder");
}
