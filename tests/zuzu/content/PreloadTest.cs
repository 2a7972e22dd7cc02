using School;
using Stage;
using Zuzu;

namespace Tests.Zuzu;

public sealed class PreloadTest : ContentTest
{
    [Fact]
    public void The_start_fetches_what_it_needs_once()
    {
        OpenConfiguration();

        Assert.Equal(1, Progress[^1]);
        Assert.Equal(["luadata_public", "one_a", "one_b"], Cached.Select(file => file.Split("versions")[0]));
        Assert.Equal("return 1"u8, ABManager.Instance.LoadAssetBundle("luadata_public", "texts/NimboData")!);

        School.Faults["*"] = new Fault { Status = 500 };
        Start();
        OpenConfiguration();
        Assert.Equal([1], Progress);
    }

    [Fact]
    public void A_new_edition_takes_the_place_of_the_old_one()
    {
        OpenConfiguration();
        var before = Cached.ToList();
        Write("base/scenes/One_B.xml", "<Scene name=\"One_B\"><Object name=\"New\"/></Scene>");
        Build();

        Start();
        OpenConfiguration();

        Assert.Equal(before.Count, Cached.Count());
        Assert.Single(Cached.Except(before), file => file.StartsWith("one_b"));
    }

    [Theory]
    [InlineData("one_baaa")]
    [InlineData("one_b")]
    public void Either_address_of_a_bundle_is_enough(string failing)
    {
        School.Faults[$"/newreconline/Android/{failing}"] = new Fault { Status = 404 };

        OpenConfiguration();

        Assert.Equal(["luadata_public", "one_a", "one_b"], Cached.Select(file => file.Split("versions")[0]));
        Assert.Equal(Progress.Order(), Progress);
    }

    /// <summary>What goes wrong with a bundle, and what the start does then: it goes on without it, or shows a code.</summary>
    [Theory]
    [InlineData("cut off", 0.0f, 405)]
    [InlineData("silent", 0.0f, 405)]
    [InlineData("an error", 1.0f, 400)]
    [InlineData("nonsense", 1.0f, 400)]
    [InlineData("another edition", 1.0f, 400)]
    public void A_bundle_that_does_not_come_whole_is_never_taken_for_one(string what, float end, int code)
    {
        WebRequest.Patience = TimeSpan.FromSeconds(what == "silent" ? 0.2 : 30);
        School.Faults["/newreconline/Android/one_b*"] = what switch
        {
            "cut off" => new Fault { CutAfter = 100 },
            "silent" => new Fault { Wait = Timeout.InfiniteTimeSpan },
            "an error" => new Fault { Status = 503, Body = "{}" },
            "nonsense" => new Fault { Body = "<html>log in to this network</html>" },
            _ => null,
        };
        if (what == "another edition")
            File.Copy(Served("download/Android/one_a"), Served("download/Android/one_b"), overwrite: true);

        OpenConfiguration();

        Assert.Equal(end, Progress[^1] == 1 ? 1 : 0);
        Assert.Equal(code, ErrorUI.Inst?.CurrMsg ?? 400);
        Assert.Equal(["luadata_public", "one_a"], Cached.Select(file => file.Split("versions")[0]));

        School.Faults.Clear();
        if (what == "another edition")
            Build();
        Start();
        OpenConfiguration();
        Assert.Equal(1, Progress[^1]);
        Assert.Equal(3, Cached.Count());
    }

    [Fact]
    public void What_a_stopped_download_left_behind_goes_and_files_of_the_user_stay()
    {
        OpenConfiguration();
        var whole = Cached.ToList();
        foreach (var (bundle, tag) in new[] { ("questionbank", "_999"), ("a/b.c", "P-1W345") })
            SafeFile.Write(ABManager.Instance.GetAbFullPath(bundle, tag), "half");
        foreach (var file in new[] { "one_aversions7", "one_bversions99999", "gone/xversions3.ab", $"{whole[1]}.0123.part", "my versions of it.txt" })
            SafeFile.Write(Path.Combine(Data, file), "half");

        Start();
        OpenConfiguration();

        Assert.Equal(whole.Append("my versions of it.txt").Order(), Cached);
    }

    [Fact]
    public void Without_a_server_the_last_tables_serve_and_those_of_the_program_before_there_are_any()
    {
        School.Faults["*"] = new Fault { Status = 500 };
        OpenConfiguration();
        Assert.Contains("1,a", CsvMgr.Instance.LoadAssetBundle("Some"));
        School.Faults.Clear();

        Start();
        Write("base/tables/Some.csv", "#Id,Name\n3,c\n");
        Build();
        OpenConfiguration();
        Assert.Contains("3,c", CsvMgr.Instance.LoadAssetBundle("Some"));

        Write("base/tables/Some.csv", "#Id,Name\n4,d\n");
        Build();
        School.Faults["*"] = new Fault { CutAfter = 50 };
        Start();
        OpenConfiguration();
        Assert.Contains("3,c", CsvMgr.Instance.LoadAssetBundle("Some"));
    }
}
