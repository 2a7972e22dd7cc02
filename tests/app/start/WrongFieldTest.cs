using System.Text.Json.Nodes;
using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>
/// One field of a reply is wrong or missing. The child gets into its lesson or is told that it cannot, and nothing of the
/// reply is in its way once the school is sound again.
/// </summary>
public sealed class WrongFieldTest : StartingTest
{
    private const string HomeReply = "/api/home_page/", Course = "/api/lesson/get_course_info/", Lessons = "the table of lessons";
    private const string Grade = $"{HomePage}/SetTrueGrade(Clone)";
    private const string Card = "WorldsManager/WorldsPager/WorldsPage/MapBtnGroup/ScrollViewGroup/ScrollViewWorlds/Viewport/Content/1";

    [Theory]
    [InlineData(Lessons, "worldsoundfile", "\"::\\u0000no path\"", true)]
    [InlineData(Lessons, "worldsoundfile", "\"no path\"", true)]
    [InlineData(Lessons, "all_levels", "[{\"number\":\"x\"}]", false)]
    [InlineData(Lessons, "all_levels", "[7]", false)]
    [InlineData(Lessons, "firstscenename", null, false)]
    [InlineData(Lessons, "firstscenename", "\"x/../?\"", false)]
    [InlineData(Lessons, "all_levels", null, false)]
    [InlineData(Lessons, "scoretarget", null, false)]
    [InlineData(HomeReply, "gsw_order", "\"a,b\"", true)]
    [InlineData(HomeReply, "zx_order", "\"a,b\"", false)]
    [InlineData(HomeReply, "worldids", "\"a,b\"", false)]
    [InlineData(HomeReply, "lessons_info", null, false)]
    [InlineData(HomeReply, "each_info", null, false)]
    [InlineData(HomeReply, "zhangjie_info", null, false)]
    [InlineData(Course, "worldids", "\"a,b\"", true)]
    [InlineData(Course, "world_info", null, false)]
    [InlineData(Course, "report_create_time", "1e30", true)]
    [InlineData("/login/index/mobilelogin", "id", "\"../x\"", false)]
    [InlineData("/login/index/mobilelogin", "id", "{}", false)]
    public void TheChildPlaysOrIsTold(string path, string field, string? value, bool mustPlay)
    {
        Open();
        Spoil(path, reply => Replace(reply, field, value));
        Assert.True(GoIntoLesson() || !mustPlay);

        StartAgain(School.Faults.Clear);
        Assert.True(GoIntoLesson());
    }

    [Fact]
    public void ATokenThatDoesNotComeEndsTheRequestThatNeededIt()
    {
        Open();
        Agree();
        WaitFor(HomePage);
        School.Faults["/api/get_token/"] = new() { Body = """{"code":200}""" };
        Global.userInfo.ParkourToken = "refused";
        var status = 0L;
        Visit.App.Engine.Start(ToolKit.PostHttp(Http.serverUrl2 + HomeReply, [], reply => status = reply.Status), DataManager.Instance);
        WaitFor(() => status == 401);
    }

    [Fact]
    public void AHandlerThatRaisesHearsOfAFailure()
    {
        Open("gallery/Keypad");
        var heard = new List<bool>();
        Visit.App.Engine.Start(ToolKit.PostHttp(Http.GetUpdateInfo, [], reply =>
        {
            heard.Add(reply.Succeeded);
            if (reply.Succeeded)
                throw new FormatException();
        }), DataManager.Instance);
        Wait(0.5);
        Assert.Equal([true, false], heard);
        Assert.Equal(1, Errors.RemoveAll(static error => error is FormatException));
    }

    private void Spoil(string path, Action<JsonNode> change)
    {
        if (path != Lessons)
        {
            School.Faults[path] = new() { Change = change };
            return;
        }
        var version = School.Courses.WorldDataVersion;
        using var http = new HttpClient();
        var table = JsonNode.Parse(http.GetStringAsync(School.Content + version).Result)!;
        change(table);
        School.Faults[version] = new() { Body = table.ToJsonString() };
        School.Faults[version.Replace(".json", "")] = new() { Status = 404 };
    }

    /// <summary>Wherever the field stands; no value takes it away.</summary>
    private static void Replace(JsonNode? node, string field, string? value)
    {
        if (node is JsonObject record && record.Remove(field) && value != null)
            record[field] = JsonNode.Parse(value);
        foreach (var inner in node as JsonArray ?? (node as JsonObject)?.Where(each => each.Key != field).Select(each => each.Value) ?? [])
            Replace(inner, field, value);
    }

    /// <summary>False when a dialog tells of an error, or the page is there and does not lead on. A wait without end fails.</summary>
    private bool GoIntoLesson()
    {
        Agree();
        WaitFor(() => Sees(ErrorPage) || (Sees(HomePage) && Scenes.First<WorldsManager>() != null
            && (HomeIsAtRest || Sees(Grade))));
        Wait(1);
        if (Sees(ErrorPage))
            return false;
        if (Sees(Grade))
        {
            Tap($"{Grade}/Button_1");
            Tap($"{Grade}/Button");
            Wait(3);
        }
        if (Sees(ErrorPage) || Scenes.All<SectionCard>() is not [var chapter, ..])
            return false;
        Tap($"{chapter.Object}");
        Wait(2);
        if (!Sees(Card))
            return false;
        Tap(Card);
        Wait(1);
        WaitFor(() => Scenes.Active.Name != "loading" && !Sees("WorldNameBroadcastUI"));
        return LevelManager.Instance.Live() != null;
    }
}
