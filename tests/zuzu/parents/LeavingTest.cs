using System.Text;
using School;
using Start;
using Zuzu;

namespace Tests.Zuzu.Parents;

/// <summary>A logout loses nothing; a deletion leaves nothing.</summary>
public sealed class LeavingTest : ParentsAreaVisit
{
    private const string Stars = "P0.L101.SW";
    private const string Notice = "ShowTip/ShowTipPager/ShowTipPage/CellTipPanel/MaskBlock_Text/Panel_Result";

    private bool IsQuitting => Visit.App.Engine.Quitting;

    [Theory]
    [InlineData(null)]
    [InlineData(500)]
    public void AfterALogoutTheSameNumberBringsEverythingBack(int? statusOfLeaving)
    {
        EnterArea("Setting");
        Assert.NotEqual("", ZuzuApp.Preferences.Text("device_code_id_Login"));
        School.Faults["/api/member/user_login_device/*"] = new Fault { Status = statusOfLeaving };
        var (child, folder) = (User.UID, ZuzuApp.Settings.DataFolder);
        PreferencesFactory.SetInt(Stars, 7);
        Assert.Contains(SampleChild, Shown("Setting/Leaving"));
        Photograph("parents-leaving");
        LogOut();
        Assert.True(IsQuitting);

        School.Faults.Clear();
        StartAgainFromScratch(() => Assert.All(Traces(folder, child), static file => Assert.Contains("operations", file)));
        Assert.Equal((false, 0), (User.IsRegister, PreferencesFactory.GetInt(Stars)));
        SignUpAs(SampleChild);
        Assert.Equal((child, 7), (User.UID, PreferencesFactory.GetInt(Stars)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WithoutTheSchoolNobodyIsLoggedOut(bool isUploadUnderWay)
    {
        EnterArea("Setting");
        PreferencesFactory.SetInt(Stars, 7);
        School.Faults["/user/data/*"] = new Fault { Status = 503 };
        if (isUploadUnderWay)
        {
            PreferencesFactory.UploadData(null);
            ParentsAreaPage.Instance.ClearUserData();
        }
        else
            LogOut();
        Wait(6);
        Assert.Equal(("退出失败!", false), (Tip, IsQuitting));

        School.Faults.Clear();
        Press("Btn_Back");
        Reload();
        PassGate();
        Assert.Equal(7, PreferencesFactory.GetInt(Stars));
    }

    [Fact]
    public void ASchoolThatSaysNothingIsWaitedForFiveSecondsAndItsLateAnswerWipesNothing()
    {
        EnterArea("Setting");
        PreferencesFactory.SetInt(Stars, 7);
        School.Faults["/user/data/*"] = new Fault { Wait = Timeout.InfiniteTimeSpan };
        ParentsAreaPage.Instance.ClearUserData();
        // the hand would stop the clock for the request
        for (var frame = 0; frame < 5.1 * 60; frame++)
            Visit.App.Engine.Frame();
        Assert.Equal(("退出失败!", false), (Tip, ShowTip.Instance.IsWaiting));

        School.Faults.Clear();
        Wait(6);
        Assert.Equal((false, 7), (IsQuitting, PreferencesFactory.GetInt(Stars)));
    }

    [Fact]
    public void ADeletionTakesThisChildAndNoOther()
    {
        EnterArea("Address");
        var (child, app, school) = (User.UID, ZuzuApp.Settings.DataFolder, School.Options.DataFolder);
        var sibling = LogInElsewhere("10000000004");
        File.WriteAllText(Path.Combine(app, "IconCutT.jpg"), child);
        var lessons = Directory.GetFiles(Path.Combine(app, "AbFolder"), "*", SearchOption.AllDirectories);
        Choose("Setting");

        Delete(isSure: false);
        School.Faults["/api/user_delete/"] = new Fault { Status = 500 };
        Delete(isSure: true);
        Assert.Equal(("账号删除失败", false), (Tip, IsQuitting));
        School.Faults.Clear();
        Delete(isSure: true);
        Assert.True(IsQuitting);

        StartAgainFromScratch(() => Assert.Empty(Traces(app, child)));
        Assert.All(lessons, static file => Assert.True(File.Exists(file)));
        Assert.Equal(sibling, LogInElsewhere("10000000004"));
        Assert.NotEqual(child, LogInElsewhere(SampleChild));
        Assert.DoesNotContain(child, Everything(Path.Combine(school, "school.db")));
    }

    /// <summary>The connection breaks, and the app is closed before it is back.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ADeletionWithoutAnAnswerIsSettledByTheNextStart(bool hasReachedTheSchool)
    {
        EnterArea("Setting");
        var child = User.UID;
        School.Faults["/api/user_delete/"] = hasReachedTheSchool ? new Fault { CutAfter = 0 } : new Fault { Status = 503 };
        School.Faults["/api/get_token/"] = new Fault { CutAfter = 0 };
        Delete(isSure: true);
        Assert.Equal(("账号删除失败", false), (Tip, IsQuitting));

        Visit.StartAgain("LoadingPage", School.Faults.Clear);
        if (hasReachedTheSchool)
        {
            WaitFor(Notice);
            Wait(1);
            Photograph("deleted");
            Tap($"{Notice}/btnKnow");
            BeginAnew();
        }
        else
            WaitFor(Page);
        Assert.Equal(!hasReachedTheSchool, child == User.UID);
    }

    private static IEnumerable<string> Traces(string folder, string child) =>
        Directory.GetFiles(folder, "*", SearchOption.AllDirectories)
            .Where(file => (file + Encoding.UTF8.GetString(File.ReadAllBytes(file))).Contains(child));

    /// <summary>Every value of every table.</summary>
    private static string Everything(string store)
    {
        using var file = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={store};Pooling=False");
        file.Open();
        return string.Join('|', Values("select name from sqlite_schema where type = 'table'")
            .SelectMany(table => Values($"select * from {table}")));

        List<object> Values(string query)
        {
            using var command = file.CreateCommand();
            command.CommandText = query;
            using var rows = command.ExecuteReader();
            var values = new List<object>();
            while (rows.Read())
                values.AddRange(Enumerable.Range(0, rows.FieldCount).Select(rows.GetValue));
            return values;
        }
    }

    private string LogInElsewhere(string phone)
    {
        Ask("/login/index/mobilevalidate", new() { ["mobile"] = phone });
        return Ask("/login/index/mobilelogin", new() { ["mobile"] = phone, ["code"] = SchoolLines[^1][^6..] })!.Text("id");
    }

    private void LogOut()
    {
        Press("Setting/Btn_Logout");
        Answer();
    }

    private void Delete(bool isSure)
    {
        Press("Setting/Btn_Del");
        Gate.Pass(Visit);
        Answer(isSure);
    }
}
