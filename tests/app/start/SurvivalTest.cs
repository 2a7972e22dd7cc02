using System.Runtime.CompilerServices;
using School;
using Zuzu;

namespace Tests.App;

/// <summary>What may go wrong around a start. Afterwards the child has what it had before: its account and its stars.</summary>
public sealed class SurvivalTest : StartingTest
{
    private const int NoCode = 0;
    private const string Tables = "androidconfig";
    private const string Trouble = "Trouble(Clone)/Panel_Result";
    private static readonly string[] UserFiles = ["__data", "__data.unsent", "preferences.json"];
    private static readonly Fault WithoutChild = new() { Change = static reply => reply["data"]!["user_info"] = "" };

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
        ["it knows no child"] = (static test => test.Fail("/api/home_page/", WithoutChild), NoCode),
        ["it knows no child, and there is no last one"] = (static test => test.LoseHomePage(WithoutChild), 404),
        ["the records cannot be fetched"] = (static test => test.FailRecords(new() { Status = 500, Body = "nonsense" }), NoCode),
        ["what was not sent is not answered either"] = (static test => test.SendInVain(), NoCode),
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

        ["the child's files are lost, and their copies are left"] = (static test => Array.ForEach(UserFiles, test.Delete), NoCode),
        ["the child's data is damaged"] = (static test => test.Write("__data", "{\"stars\":\"9"), NoCode),
        ["so is its copy"] = (static test => test.Write("__data*", "\0\0\0\0"), NoCode),

        ["another program holds them"] = (static test => test.Hold("preferences.json", "__data", "device", "world_data/*"), NoCode),
        ["it holds their copies"] = (static test => test.Hold("*.good"), NoCode),

        ["the tables are damaged"] = (static test => test.DamageContent(Tables), NoCode),
        ["they are, and no new ones come"] = (static test =>
        {
            test.Fail("/newreconline/*", new() { Status = 500 });
            test.DamageContent(Tables);
        }, NoCode),
        ["all bundles are damaged"] = (static test => test.DamageContent("*versions*"), NoCode),

        ["the school's data is deleted"] = (static test => test.DamageSchool("school.db*", File.Delete), NoCode),
        ["only its copy is left"] = (static test => test.DamageSchool("school.db", File.Delete), NoCode),
        ["its beginning is overwritten"] = (static test => test.DamageSchool("school.db", Overwrite), NoCode),
        ["it is cut in half"] = (static test => test.DamageSchool("school.db", CutInHalf), NoCode),
        ["its copy is too"] = (static test => test.DamageSchool("school.db*", CutInHalf), NoCode),

        ["the clock is a year ahead"] = (static test => test.MoveSchool(-365), NoCode),
        ["the clock is a year behind"] = (static test => test.MoveSchool(365), NoCode),
    };

    public static TheoryData<string> Faults => [.. Table.Keys];

    private readonly List<FileStream> held = [];

    private TimeSpan patience = WebRequest.Patience;

    private string Folder => ZuzuApp.Settings.DataFolder;
    private string SchoolFolder => School.Options.DataFolder;

    [Theory]
    [MemberData(nameof(Faults))]
    public void TheChildKeepsWhatItHas(string fault)
    {
        Open();
        Agree();
        WaitFor(HomePage);
        var child = Global.userInfo.UID;
        Keep("stars", 3);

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
        Assert.Equal((child, 3, false), (Global.userInfo.UID, PreferencesFactory.GetInt("stars"), Sees(Trouble)));
        Assert.InRange(NetTimeManager.Instance.UnixNow - School.Clock.Seconds, -2, 2);
    }

    /// <summary>Nobody begins anew, and nothing is written over what cannot be read for a while.</summary>
    [Theory]
    [InlineData("preferences.json*")]
    [InlineData("__data*")]
    public void WhatAnotherProgramHoldsWholly(string files)
    {
        Open();
        Agree();
        WaitFor(HomePage);
        var child = Global.userInfo.UID;
        Fail("/user/data/*", new() { Status = 503 });
        PreferencesFactory.SetInt("stars", 3);
        PreferencesFactory.Save();

        StartAgain(() => Hold(files));
        for (var tap = 0; tap < 2; tap++)
        {
            WaitFor(Trouble);
            Wait(1);
            Photograph("held");
            if (tap == 1)
                LetGo();
            Tap($"{Trouble}/btnApply");
        }
        Agree();
        WaitFor(HomePage);
        Assert.Equal((child, 3), (Global.userInfo.UID, PreferencesFactory.GetInt("stars")));
    }

    /// <summary>The copy is older than the child's last lesson; the app's own data knows better.</summary>
    [Theory]
    [InlineData("school.db")]
    [InlineData("school.db*")]
    public void AChildWithAPhoneKeepsItsLessonsWhenTheSchoolIsSetBack(string files)
    {
        EnterWithPhone();
        Keep("P618.L101.HS", 1);
        School.Store.Close();
        var older = File.ReadAllBytes(Path.Combine(SchoolFolder, "school.db.good"));
        Keep("P618.L101.HS", 3);
        var child = Global.userInfo.UID;

        StartAgain(() =>
        {
            School.Store.Close();
            File.WriteAllBytes(Path.Combine(SchoolFolder, "school.db.good"), older);
            DamageSchool(files, Overwrite);
        });
        FindAllAgain(child);
    }

    /// <summary>The power went before all that the school had accepted was on its disk.</summary>
    [Theory]
    [InlineData("update users set phone = null")]
    [InlineData("delete from preferences")]
    public void WhatASchoolHasLostOfAChildItTakesFromTheApp(string loss)
    {
        EnterWithPhone();
        Keep("P618.L101.HS", 3);
        var child = Global.userInfo.UID;
        StartAgain(() =>
        {
            School.Store.Whole(() => School.Store.Run(FormattableStringFactory.Create(loss)));
            School.Store.Close();
        });
        FindAllAgain(child);
    }

    [Theory]
    [InlineData("school.db")]
    [InlineData("school.db*")]
    public void AnAccountThatWasDeletedStaysDeleted(string files)
    {
        Open();
        Agree();
        WaitFor(HomePage);
        Keep("stars", 3);
        School.Store.Close();
        var child = Global.userInfo.UID;
        var before = Directory.GetFiles(Folder).Append(Path.Combine(SchoolFolder, "school.db.good")).ToDictionary(file => file, File.ReadAllBytes);
        DataManager.Instance.DelUserData(null);
        WaitFor(() => Visit.App.Engine.Quitting);

        StartAgain(() =>
        {
            School.Store.Close();
            foreach (var (file, content) in before)
                File.WriteAllBytes(file, content);
            DamageSchool(files, File.Delete);
        });

        Assert.False(School.Store.Whole(() => School.Area<global::School.Areas.Accounts>().Exists(child)));
    }

    [Fact]
    public void ParentsHearOfADiskThatTakesNothingAndLaterAllIsSaved()
    {
        Open();
        Agree();
        WaitFor(HomePage);
        var blocked = UserFiles.Select(file => Directory.CreateDirectory(Path.Combine(Folder, file + ".new"))).ToList();
        PreferencesFactory.SetInt("stars", 3);
        PreferencesFactory.Save();
        Wait(1);
        Assert.EndsWith(Path.GetDirectoryName(Folder)!, Read($"{Trouble}/Content"));
        Photograph("disk-trouble");
        Tap($"{Trouble}/btnApply");

        blocked.ForEach(static folder => folder.Delete());
        StartAgain();
        Assert.Equal(3, PreferencesFactory.GetInt("stars"));

        Directory.CreateDirectory(Path.Combine(Folder, "preferences.json.new"));
        ZuzuApp.Preferences.Set("changed", "before the program closes");
    }

    public override void Dispose()
    {
        LetGo();
        base.Dispose();
    }

    private void EnterWithPhone()
    {
        Open();
        Agree();
        WaitFor(static () => MainPageUI.Inst is { isInitMianPageData: true });
        School.Store.Whole(() => School.Store.Run($"update users set phone = '13800000001' where id = {Global.userInfo.UID}"));
        (Global.userInfo.Phone, Global.userInfo.IsRegister) = ("13800000001", true);
    }

    /// <summary>The child is at home with its phone and its lesson, here and at the school.</summary>
    private void FindAllAgain(string child)
    {
        const string lesson = "P618.L101.HS";
        WaitFor(HomePage);
        Wait(3);
        Assert.Equal((child, 3, "13800000001"), (Global.userInfo.UID, PreferencesFactory.GetInt(lesson), Global.userInfo.Phone));
        Assert.Equal((3, 3), School.Store.Whole(() => (School.Area<global::School.Areas.Energy>().Balance(child).Energy,
            School.Area<global::School.Areas.Preferences>().Number(child, lesson))));
        Assert.False(Sees(ErrorPage) || Sees("WorldsManager/MainQuitTip(Clone)") || Sees("ShowTip/ShowTipPager/ShowTipPage/CellTipPanel/MaskBlock_Text"));
    }

    private static void Overwrite(string file) => File.WriteAllBytes(file, [.. new byte[4096], .. File.ReadAllBytes(file).Skip(4096)]);

    private static void CutInHalf(string file) => File.WriteAllBytes(file, File.ReadAllBytes(file)[..(int)(new FileInfo(file).Length / 2)]);

    /// <summary>Saves a number here and at the school.</summary>
    private void Keep(string key, int value)
    {
        PreferencesFactory.SetInt(key, value);
        var sent = false;
        PreferencesFactory.UploadData(done => sent = done);
        WaitFor(() => sent);
        PreferencesFactory.Save();
    }

    private void Hold(params string[] files) => held.AddRange(files.SelectMany(file => Directory.GetFiles(Folder, file))
        .Select(static file => new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None)));

    private void LetGo() => held.ForEach(static file => file.Dispose());

    private void DamageContent(string files) =>
        Array.ForEach(Directory.GetFiles(Folder, files, SearchOption.AllDirectories), Overwrite);

    private void DamageSchool(string files, Action<string> damage)
    {
        School.Store.Close();
        foreach (var file in Directory.GetFiles(SchoolFolder, files))
            damage(file);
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

    private void SendInVain()
    {
        PreferencesFactory.SetInt("unsent", 1);
        PreferencesFactory.Save();
        Silence("/user/data/uploaddata");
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
