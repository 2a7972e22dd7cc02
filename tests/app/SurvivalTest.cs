using School;
using Zuzu;

namespace Tests.App;

/// <summary>What may go wrong around a start. Afterwards the child has what it had before: its account and its stars.</summary>
public sealed class SurvivalTest : StartingTest
{
    private const int NoCode = 0;
    private static readonly string[] UserFiles = ["__data", "__data.unsent", "preferences.json"];

    /// <summary>What happens, and what the child sees: the home page, or a code; "keep waiting" leads on once the fault is gone.</summary>
    private static readonly Dictionary<string, (Action<SurvivalTest> Happens, int Sees)> Table = new()
    {
        ["the server is away"] = (static test => test.Fail("*", new() { CutAfter = 0 }), 497),
        ["it says nothing"] = (static test => test.Silence("/api/get_all_word/"), 497),
        ["it answers errors"] = (static test => test.Fail("*", new() { Status = 500, Body = "{}" }), 497),
        ["it answers nonsense"] = (static test => test.Fail("*", new() { Body = "<html>log in to this network</html>" }), 497),
        ["it goes away after the first word"] = (static test => test.FailAfterTheFirstWord(new() { CutAfter = 0 }), 414),
        ["the version check says nothing"] = (static test => test.Silence(VersionCheck), 414),
        ["the home page is not there, nor the last one"] = (static test => test.LoseHomePage(new() { Status = 500 }), 404),
        ["the home page is refused, and there is no last one"] = (static test => test.LoseHomePage(new() { Body = """{"code":500}""" }), 422),
        ["the records cannot be fetched"] = (static test => test.FailRecords(new() { Status = 500, Body = "nonsense" }), NoCode),
        ["a bundle is cut off in its middle"] = (static test => test.LoseBundles(new() { CutAfter = 200 }), 405),
        ["two steps fail, and one dialog stands for both"] = (static test =>
        {
            test.LoseBundles(new() { CutAfter = 200 });
            test.LoseHomePage(new() { Status = 500 });
        }, 404),
        ["a bundle is nonsense"] = (static test => test.LoseBundles(new() { Body = "<html>" }), NoCode),

        ["the writer stopped when it had opened the file"] = (static test => test.LeaveUnfinished(static _ => []), NoCode),
        ["it stopped half way"] = (static test => test.LeaveUnfinished(static whole => whole[..(whole.Length / 2)]), NoCode),
        ["it stopped before it renamed the file"] = (static test => test.LeaveUnfinished(static whole => whole), NoCode),
        ["it stopped right after that"] = (static test => test.Delete("*.good"), NoCode),

        ["the child's data is damaged"] = (static test => test.Write("__data", "{\"stars\":\"9"), NoCode),
        ["so is its copy"] = (static test => test.Write("__data*", "\0\0\0\0"), NoCode),
        ["the clock is a year ahead"] = (static test => test.MoveSchool(-365), NoCode),
        ["the clock is a year behind"] = (static test => test.MoveSchool(365), NoCode),
    };

    public static TheoryData<string> Faults => [.. Table.Keys];

    private TimeSpan patience = WebRequest.Patience;

    private string Folder => ZuzuApp.Settings.DataFolder;

    [Theory]
    [MemberData(nameof(Faults))]
    public void TheChildKeepsWhatItHas(string fault)
    {
        Open();
        Agree();
        WaitFor(HomePage);
        var child = Global.userInfo.UID;
        PreferencesFactory.SetInt("stars", 3);
        var sent = false;
        PreferencesFactory.UploadData(done => sent = done);
        WaitFor(() => sent);
        PreferencesFactory.Save();

        StartAgain(() => Table[fault].Happens(this));
        WebRequest.Patience = patience;
        Agree();
        WaitFor(() => Sees(HomePage) || Sees(ErrorPage));
        Wait(0.5);
        Assert.Equal(Table[fault].Sees, Sees(ErrorPage) ? ErrorUI.Inst!.CurrMsg : NoCode);

        School.Faults.Clear();
        if (Sees($"{ErrorPage}/btnCancel"))
            KeepWaiting();
        else if (Sees(ErrorPage))
        {
            StartAgain();
            Agree();
        }
        WaitFor(HomePage);
        Assert.Equal((child, 3), (Global.userInfo.UID, PreferencesFactory.GetInt("stars")));
        Assert.InRange(NetTimeManager.Instance.UnixNow - School.Clock.Seconds, -2, 2);
    }

    private void Fail(string path, Fault fault) => School.Faults[path] = fault;

    private void Silence(string path)
    {
        Fail(path, new() { Wait = Timeout.InfiniteTimeSpan });
        patience = TimeSpan.FromSeconds(1);
    }

    private void FailAfterTheFirstWord(Fault fault)
    {
        foreach (var path in new[] { VersionCheck, "/api/home_page/", "/api/lesson/*", "/api/users/*", "/user/*", "/newreconline/*" })
            Fail(path, fault);
    }

    private void FailRecords(Fault fault)
    {
        foreach (var path in new[] { "/api/users/*", "/api/lesson/world_data_version/", "/api/home_page/", "/user/data/getalldata" })
            Fail(path, fault);
    }

    private void LoseHomePage(Fault fault)
    {
        Fail("/api/home_page/", fault);
        var device = Path.Combine(Folder, "preferences.json");
        File.WriteAllText(device, File.ReadAllText(device).Replace("StageInfoCache", "forgotten"));
    }

    private void LoseBundles(Fault fault)
    {
        Fail("/newreconline/Android/*", fault);
        Delete("*summary*");
    }

    /// <summary>Leaves beside each file of the child what a stopped writer leaves there.</summary>
    private void LeaveUnfinished(Func<byte[], byte[]> written)
    {
        foreach (var file in UserFiles)
            File.WriteAllBytes(Path.Combine(Folder, file + ".new"), written(File.ReadAllBytes(Path.Combine(Folder, file))));
    }

    private void Write(string files, string content)
    {
        foreach (var file in Directory.GetFiles(Folder, files))
            File.WriteAllText(file, content);
    }

    private void Delete(string files)
    {
        foreach (var file in Directory.GetFiles(Folder, files))
            File.Delete(file);
    }

    private void MoveSchool(int days) => School.Clock.MoveTo(School.Clock.Now.AddDays(days));
}
