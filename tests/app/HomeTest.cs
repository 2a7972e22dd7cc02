using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>The home page as each of the school's sample children sees it.</summary>
public sealed class HomeTest : AppTest
{
    private const string Page = "WorldsManager/MainPageUI";

    [Theory]
    [InlineData("10000000001", "数的好朋友", 2)]
    [InlineData("10000000002", "一年级体验课", 1)]
    [InlineData("10000000003", "一年级AI课", 2)]
    [InlineData("10000000004", "二年级AI课", 2)]
    [InlineData("10000000005", "一年级思维训练", 1)]
    [InlineData("10000000006", "0元免费课", 1)]
    public void EachChildSeesItsCourse(string phone, string course, int chapters)
    {
        EnterAs(phone);
        Assert.Equal(course, Read($"{Page}/Top/Text_Name"));
        Assert.Equal(chapters, Scenes.All<SectionCard>().Count);
        Wait(1.5);
        Photograph($"home-{phone[^1]}");
    }

    [Theory]
    [InlineData(ScreenShape.Tablet)]
    [InlineData(ScreenShape.Long)]
    public void ThePageFitsEveryScreen(ScreenShape shape)
    {
        EnterAs("10000000001", shape);
        Wait(1.5);
        Photograph($"home-{shape}");
    }

    private Scenes Scenes => Visit.App.Engine.Scenes;

    /// <summary>Logs a sample child in and opens its home page.</summary>
    private void EnterAs(string phone, ScreenShape shape = ScreenShape.Wide)
    {
        Open("gallery/Keypad", shape);
        Ask("/login/index/mobilevalidate", new() { ["mobile"] = phone });
        var account = Ask("/login/index/mobilelogin", new() { ["mobile"] = phone, ["code"] = SchoolLines[^1][^6..] })!;
        DataManager.Instance.SaveUserData(account, 0);
        var ready = false;
        DataManager.Instance.GetAllGameConfigData(() => HomeCourseDataManger.Instance.get_home_course_show(() => ready = true, true));
        WaitFor(() => ready);
        MainManager.Instance.ManualInitialization(true);
        MainManager.Instance.isUpdateOver = true;
        Visit.App.Engine.Library.Template("GameScope_New").Copy();
        Scenes.Load("MainPage");
        WaitFor(() => Scenes.All<SectionCard>().Count > 0);
    }

    private JsonData? Ask(string path, Dictionary<string, object> fields)
    {
        JsonData? data = null;
        var done = false;
        Visit.App.Engine.Start(ToolKit.PostHttp(Http.serverUrl2 + path, fields, answer =>
        {
            data = answer.Data;
            done = true;
        }), Nimbo_WebRequest.Instance);
        WaitFor(() => done);
        return data;
    }
}
