using School;
using Start;
using Zuzu;

namespace Tests.App;

/// <summary>From the first start to the home page, and what stands in the way.</summary>
public sealed class StartTest : StartingTest
{
    [Fact]
    public void ANewChildComesHomeAndAgainWhenItsRecordsCannotBeFetched()
    {
        Open();
        Agree();
        WaitFor(HomePage);
        var child = Global.userInfo.UID;
        Assert.NotEqual("", child);

        StartAgain();
        foreach (var path in new[] { "/api/users/*", "/api/lesson/world_data_version/", "/api/home_page/", "/newreconline/*" })
            School.Faults[path] = new Fault { Status = 500, Body = "nonsense" };
        Agree();
        WaitFor(HomePage);
        Assert.Equal(child, Global.userInfo.UID);
    }

    [Fact]
    public void AParentLogsInWhenTheServerWantsIt()
    {
        Open();
        School.Faults[VersionCheck] = new Fault { Status = 200, Body = """{"code":301,"message":""}""" };
        Agree();
        const string panel = "LoadingPage/LoginPager";
        WaitFor(panel);
        Tap($"{panel}/Tran/Toggle_Agree");
        Tap($"{panel}/LoginPanel/input_phone");
        Type("10000000003");
        Tap($"{panel}/LoginPanel/btn_getCode");
        WaitFor(() => SchoolLines.Exists(static line => line.Contains("0003")));
        Tap($"{panel}/LoginPanel/input_code");
        Type(SchoolLines[^1][^6..]);
        Tap($"{panel}/LoginPanel/btn_login");
        WaitFor(HomePage);
        WaitFor(() => Read($"{HomePage}/Top/Text_Name") == "一年级AI课");
    }

    [Fact]
    public void ALinkThatWasSharedLeadsToTheSchoolAfterTheNextStart()
    {
        var folders = Directory.CreateTempSubdirectory("links");
        var port = 10000 + Environment.ProcessId % 10000; // the system gives none of these away by itself
        string link;
        using (var school = Enter("first"))
        {
            link = school.Server.Pages;
            using var another = Enter("second");
            Assert.NotEqual(link, another.Server.Pages);
        }
        using (var school = Enter("first"))
            Assert.Equal(link, school.Server.Pages);
        folders.Delete(recursive: true);

        LocalSchool Enter(string folder) => LocalSchool.Open(Built.Find(), Path.Combine(folders.FullName, folder),
            static () => DateTimeOffset.Now, static _ => { }, rehearse: false, pagesPort: port);
    }

    /// <summary>What comes twice costs time and may be done twice.</summary>
    [Fact]
    public void NothingIsAskedTwiceOnTheWayHome()
    {
        Open();
        for (var start = 1; start <= 2; start++)
        {
            using var asked = new RequestLog();
            Agree();
            Arrive("MainPage");
            Assert.Empty(asked.Requests.GroupBy(static request => request).Where(static same => same.Count() > 1).Select(static same => same.Key));
            StartAgain();
        }
    }

    [Fact]
    public void ASlowServerIsWaitedFor()
    {
        Open();
        School.Faults["/api/get_all_word/"] = new Fault { Wait = Timeout.InfiniteTimeSpan };
        WebRequest.Patience = TimeSpan.FromSeconds(3);
        Agree();
        for (var frames = 0; frames < 21 * 60; frames++)
            Visit.App.Engine.Frame();
        Assert.Equal((true, 497), (Sees(ErrorPage), ErrorUI.Inst!.CurrMsg));
        School.Faults.Clear();
        KeepWaiting();
        WaitFor(HomePage);
        Wait(6);
        Assert.False(Sees("ErrorUI/Obj_WeChat"));
    }
}
