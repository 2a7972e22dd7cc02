using System.IO.Compression;
using School;
using Tests.School;
using Zuzu;

namespace Tests.Zuzu.Account;

public sealed class WorldDataTest : SmallSchoolTest
{
    private const string Version = "/api/lesson/world_data_version/";
    private const string Plain = SampleContent.LessonData;

    public static TheoryData<string, Fault, string> Faults => new()
    {
        { Version, new Fault { Status = 500 }, "shipped" },
        { Version, new Fault { Body = "<html>" }, "shipped" },
        { Version, new Fault { CutAfter = 5 }, "shipped" },
        { Version, new Fault { Wait = Timeout.InfiniteTimeSpan }, "shipped" },
        { Version, new Fault { Body = """{"code":200,"data":{"version":"/upload/../../preferences.json"}}""" }, "shipped" },
        { Plain, new Fault { Status = 404 }, "shipped" },
        { Plain, new Fault { CutAfter = 100 }, "shipped" },
        { Plain, new Fault { Body = "" }, "shipped" },
        { Plain, new Fault { Body = """{"data":[]}""" }, "shipped" },
        { "/none", new Fault(), "lesson 1" },
    };

    [Theory]
    [MemberData(nameof(Faults))]
    public void ThereAreLessonsWhateverTheServerDoes(string path, Fault fault, string lesson)
    {
        Ship();
        School.Faults[path] = fault;
        WebRequest.Patience = TimeSpan.FromSeconds(1);
        Assert.Equal(lesson, FirstLesson());

        School.Faults.Clear();
        StartApp();
        Assert.Equal("lesson 1", FirstLesson());

        // from now on also without a server, unless the file breaks
        School.Faults["/*"] = new Fault { Status = 500 };
        StartApp();
        Assert.Equal("lesson 1", FirstLesson());
        File.WriteAllText(Path.Combine(DataFolder, "world_data", "7.json"), "");
        StartApp();
        Assert.Equal("shipped", FirstLesson());
    }

    private string FirstLesson()
    {
        var isFilled = false;
        DataManager.Instance.GetAllGameConfigData(() => isFilled = true);
        Until(() => isFilled);
        return DataManager.Instance.GetworlddataById(1)!.worldData.Text("name");
    }

    private void Ship()
    {
        var bundle = Path.Combine(Path.GetDirectoryName(Bundle)!, "Android", "world_data");
        Directory.CreateDirectory(Path.GetDirectoryName(bundle)!);
        using var archive = ZipFile.Open(bundle, ZipArchiveMode.Create);
        using var text = new StreamWriter(archive.CreateEntry("texts/world_data").Open());
        text.Write("""{"data":[{"id":1,"price_id":1,"number":1,"name":"shipped","all_levels":[]}]}""");
    }
}
