using System.IO.Compression;
using Zuzu;

namespace Tests.Zuzu.App;

/// <summary>The script that repairs the app at every start, as the workshop packs it and the school serves it.</summary>
public sealed class StartScriptTest : ContentTest
{
    private const string Repair = "patch('ToolKit', 'StringIsNull', function() return true end)";

    private static bool Repaired => ToolKit.StringIsNull("text");

    [Fact]
    public void A_published_script_repairs_the_app()
    {
        Publish("require 'more.repairs'", Repair);
        Assert.True(RunsThrough());
        Assert.True(Repaired);
    }

    [Fact]
    public void The_app_starts_without_a_script_that_somebody_changed()
    {
        Publish("return 1");
        foreach (var bundle in new[] { Data, ZuzuApp.Settings.ShippedFolder }.SelectMany(Bundles))
        {
            using var archive = ZipFile.Open(bundle, ZipArchiveMode.Update);
            archive.Comment = ""; // or it would pass for damaged
            using var script = new StreamWriter(archive.GetEntry("texts/NimboData")!.Open());
            script.Write(Repair);
        }

        Assert.True(RunsThrough());
        Assert.False(Repaired);
    }

    [Fact]
    public void After_an_error_the_next_start_does_without_this_version()
    {
        Publish($"{Repair} error('half done')");
        ErrorUI.Instance.SetMsg(403, 2f);
        Assert.Throws<LuaException>(() => RunsThrough());
        Assert.False(Repaired);

        Hand.Wait(3);
        Assert.Equal(403, ErrorUI.Instance.CurrMsg);
        Start();
        OpenConfiguration();
        Assert.True(RunsThrough());
        Assert.False(Repaired);

        Publish(Repair);
        Assert.True(RunsThrough());
        Assert.True(Repaired);
    }

    private static string[] Bundles(string folder) => Directory.GetFiles(folder, "luadata_public*", SearchOption.AllDirectories);

    private static bool RunsThrough()
    {
        var done = false;
        LuaManager.Instance.UpdateLua(() => done = true);
        return done;
    }

    /// <summary>Starts the app after a new start script, and a module of it, were published.</summary>
    private void Publish(string script, string module = "return 1")
    {
        Write("base/texts/luadata_public/NimboData", script);
        Write("base/texts/luadata_public/more/repairs", module);
        Build();
        Start();
        OpenConfiguration();
    }
}
