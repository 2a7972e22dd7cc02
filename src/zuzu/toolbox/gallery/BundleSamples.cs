using Stage;

namespace Zuzu;

/// <summary>The buttons of the gallery's page on bundles, pools and tables.</summary>
public sealed class BundleSamples : Component
{
    private const string Folder = "sample", Bundle = "basket", Basket = "sample/Basket";

    [Child("Note")] private Label note = null!;
    [Child("Sign")] private Picture sign = null!;
    [Child("Shelf")] private SceneObject shelf = null!;

    public void Mirror()
    {
        var (loader, folder) = (LoadAssetBundle.Instance, SafePath.InData(Folder));
        loader.DownLoadAssets2LocalWithDependencies($"{Http.downloadUrl2}/Android/{Folder}", Folder, Bundle, folder, () =>
        {
            var basket = loader.GetObjectFromCool(Basket) as SceneObject
                ?? loader.Get_SceneObject_LoadAssetFromLocalFile(Folder, Bundle, Basket, folder);
            if (shelf.Live()?.Children is [])
                ShaderMounter.Instance.SetRenderer(basket!.Copy(shelf), isSetObjActive: true);
        });
    }

    public void ShowSign() => DelayExecute.Instance.DelayUntil(
        static _ => Sample_Cool.Instance.routineInfo?.routineState == RoutineState.Over, new(),
        () => sign.Art = Sample_Cool.Instance.GetSpriteByName("gift")?.sprite);

    public void ShowWords() => note.Text = LocalizationManager.Instance.GetValue("hello");

    public void FetchTable()
    {
        var table = LocalizationConfigCsv.Instance;
        if (table.AllConfigs.Count > 0)
            Tell();
        else
            table.InitCallback = Tell;

        void Tell() => note.Text = PatternString.TransformPattern("{p.AllConfigs.Count} rows", table);
    }
}
