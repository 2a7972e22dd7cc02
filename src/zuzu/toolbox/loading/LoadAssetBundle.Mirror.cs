using Stage;

namespace Zuzu;

/// <content>Keeps a folder like that of a server.</content>
public sealed partial class LoadAssetBundle
{
    public void DownLoadAssets2LocalWithDependencies(
        string AssetsHost, string RootAssetsName, string AssetName, string savePath, Action? OnDownloadOver) =>
        Engine.Start(DownLoadAssetsWithDependencies2Local(AssetsHost, RootAssetsName, AssetName, savePath, OnDownloadOver), this);

    /// <summary>
    /// Fetches what has changed of a bundle and of those that it needs. A failure ends it with an error; the manifest is saved
    /// last, so that the next run makes up for what is missing.
    /// </summary>
    public IEnumerator<Wait> DownLoadAssetsWithDependencies2Local(
        string AssetsHost, string ManifestName, string AssetName, string saveLocalPath, Action? OnDownloadOver)
    {
        var manifestFile = FileIn(saveLocalPath, ManifestName);
        using var listing = new WebRequest(HttpMethod.Get, $"{AssetsHost}/{ManifestName}").Send();
        yield return Wait.Until(() => listing.Done);
        if (listing.Error != "" || PackedBundle.Open(ManifestName, listing.Bytes) is not { } manifest)
            throw new IOException("总依赖文件下载失败~~~\n");

        var server = new AssetBundleManifest(new(manifest));
        var local = LocalManifest(manifestFile);
        var names = server.InLoadingOrder(AssetName);
        foreach (var name in names)
        {
            if (!CheckLocalFileNeedUpdate(name, server.HashOf(name), ManifestName, saveLocalPath, local))
                continue;
            using var request = new WebRequest(HttpMethod.Get, $"{AssetsHost}/{name}").Send();
            yield return Wait.Until(() => request.Done);
            if (request.Error != "")
                throw new IOException($"'{name}' did not come: {request.Error}");
            (PackedBundle.Open(name, request.Bytes) ?? throw new IOException($"'{name}' came damaged")).Dispose();
            SaveAsset2LocalFile(saveLocalPath, name, request.Bytes, request.Bytes.Length);
        }
        DropOutdated(server, local, names, saveLocalPath);
        SaveAsset2LocalFile(saveLocalPath, ManifestName, listing.Bytes, listing.Bytes.Length);
        OnDownloadOver?.Invoke();
    }

    /// <summary>A hash of 0 says nothing, so that file is always fetched.</summary>
    public bool CheckLocalFileNeedUpdate(
        string AssetName, int serverHash, string ManifestName, string localPath, AssetBundleManifest? assetBundleManifestLocal) =>
        !File.Exists(FileIn(localPath, AssetName)) || serverHash == 0 || assetBundleManifestLocal?.HashOf(AssetName) != serverHash;

    public void SaveAsset2LocalFile(string path, string name, byte[] info, int length)
    {
        SafeFile.Write(FileIn(path, name), info[..length]);
        U.Log(name + "成功保存到本地~");
    }

    public void DeleteFile(string path) => File.Delete(path);

    private static AssetBundleManifest? LocalManifest(string file) => PackedBundle.Open(file) is { } kept ? new(new(kept)) : null;

    /// <summary>The new manifest would vouch for old files of the bundles that were not asked for.</summary>
    private void DropOutdated(AssetBundleManifest server, AssetBundleManifest? local, List<string> fresh, string folder)
    {
        foreach (var name in server.Bundles.Except(fresh).Where(name => local?.HashOf(name) != server.HashOf(name)))
            if (FileIn(folder, name) is var file && File.Exists(file))
                DeleteFile(file);
    }
}
