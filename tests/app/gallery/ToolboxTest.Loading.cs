using School;
using Stage;
using Zuzu;

namespace Tests.App;

/// <content>Loading over frames, and what goes wrong on the way.</content>
public sealed partial class ToolboxTest
{
    [Fact]
    public void ABundleAndItsTemplateComeOverFramesButOnlyOnce()
    {
        OpenPage("Hold");
        var (loader, folder, calls) = (LoadAssetBundle.Instance, SafePath.InData("sample"), 0);
        loader.DownLoadAssets2LocalWithDependencies($"{Http.downloadUrl2}/Android/sample", "sample", "basket", folder, () => calls++);
        WaitFor(() => calls == 1);
        loader.GetAssetBundleByAssetName_Async("sample", "basket", folder, () => calls++);
        WaitFor(() => calls == 2);
        var bundle = loader.GetAssetBundleFromCool("basket")!;
        Engine.Start(loader.T_Object_AsyncLoad<SceneObject>(bundle, "sample/Basket", () => calls++), loader);
        WaitFor(() => calls == 3);
        Assert.Equal(3, Assert.IsType<SceneObject>(loader.GetObjectFromCool("sample/Basket")).Children.Count);

        loader.GetAssetBundleByAssetName_Async("sample", "basket", folder, () => calls++);
        loader.GetAssetBundleByAssetName_Async("sample", "pear", folder, () => calls++);
        WaitFor(() => Errors.Count == 2);
        Errors.Clear();
        Assert.Equal((3, bundle), (calls, loader.GetAssetBundleFromCool("basket")));
    }

    [Theory]
    [InlineData(400)]
    [InlineData(412)]
    [InlineData(415)]
    public void ATableThatDoesNotComeShowsItsCode(int code)
    {
        Settings = settings => settings with { Network = () => code == 400 ? NetworkKind.None : NetworkKind.Free };
        OpenPage("Bundles");
        var fault = code == 412 ? new Fault { Body = "" } : new Fault { Status = 500 };
        foreach (var host in new[] { Http.downloadUrl2, Http.downloadUrl3 })
            School.Faults[new Uri($"{host}/Android/Csvs/LocalizationConfigCSV.csv").AbsolutePath] = fault;
        Tap("Try/Table");
        WaitFor("ErrorUI/MaskBlock_Result/Panel_Result");
        Assert.Equal((code, true), (ErrorUI.Instance.CurrMsg, ErrorUI.Instance.IsForce));
    }

    [Fact]
    public void TheLocalTableIsThereAtOnce()
    {
        OpenPage("Hold");
        var table = Engine.Scenes.Make("Table").Add<LocalizationConfigCsv>(each => each.isTest_LoadLocalCSV = true);
        Assert.Same(table.AllConfigs[2], table.GetQuestionAttributeByID(table.AllConfigs[2].ID));
    }
}
