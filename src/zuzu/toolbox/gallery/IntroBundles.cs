using Stage;

namespace Zuzu;

/// <summary>Fetches the scenes that the gallery's intro leads to, and then shows it; one that was over begins again.</summary>
public sealed class IntroBundles : Component
{
    private const int Over = 9;

    /// <summary>Their names, with blanks between them.</summary>
    public string scenes = "";

    public SceneObject intro = null!;

    protected override void OnFirstFrame() => Engine.Start(Fetch(), this);

    private IEnumerator<Wait> Fetch()
    {
        var cache = Md5Manager.Instance;
        var bundles = scenes.Split(' ').Select(cache.GetAbMd5Config).OfType<AbMd5Config>();
        foreach (var bundle in bundles.Where(cache.CheckLocalOldFileNeedDel))
        {
            var isDone = false;
            Nimbo_WebRequest.Instance.DownloadFile(
                ABManager.Instance.GetFileUpLoadPath1 + bundle.AbPath, cache.GetAbFullPath(bundle), _ => isDone = true);
            yield return Wait.Until(() => isDone);
        }
        ToolKit.state %= Over;
        intro.Visible = true;
    }
}
