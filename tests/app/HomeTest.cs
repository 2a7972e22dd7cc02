using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>The home page as each of the school's sample children sees it.</summary>
public sealed class HomeTest : AppTest
{
    [Theory]
    [InlineData("10000000001", "数的好朋友", 2)]
    public void EachChildSeesItsCourse(string phone, string course, int chapters)
    {
        EnterAs(phone);
        Wait(1.5);
        Photograph($"home-{phone[^1]}");
        Assert.Equal(course, Read("WorldsManager/MainPageUI/Top/Text_Name"));
        Assert.Equal(chapters, Scenes.All<SectionCard>().Count);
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
        MainManager.Instance.isUpdateOver = true;
        Visit.App.Engine.Library.Template("GameScope_New").Copy();
        Scenes.Load("MainPage");
        WaitFor("WorldsManager/MainPageUI/ItemView/Viewport/Content/Obj_SectionItem(Clone)");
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
