using System.Text.Json.Nodes;
using School;
using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>Plays the home page, also with what the school would not say by itself.</summary>
public abstract class HomePageTest : SampleChildTest
{
    protected const string List = Page + "/ItemView/Viewport/Content";
    protected const string Login = "WorldsManager/LoginPager";

    protected WorldsManager Queue => Scenes.First<WorldsManager>()!;

    /// <summary>The short message that was shown last.</summary>
    protected string Message => ShowTip.Instance.Object.All<Label>().Single(static label => label is { Object.Showing: true, Text: not "" }).Text;

    /// <summary>Comes home again, to a reply that differs from the school's own.</summary>
    protected void ComeHomeTo(Action<JsonNode> change)
    {
        var home = JsonNode.Parse(Ask("/api/home_page/", [])!.ToJson())!;
        change(home);
        School.Faults["/api/home_page/"] = new Fault { Body = new JsonObject { ["code"] = 200, ["message"] = "", ["data"] = home }.ToJsonString() };
        Reload();
    }

    /// <summary>Comes home again, as after a lesson.</summary>
    protected void Reload()
    {
        Scenes.Load("MainPage");
        Wait(1);
    }

    /// <summary>Closes whatever notices come.</summary>
    protected void HearOut() => WaitFor(() =>
    {
        Notices.FirstOrDefault()?.Find<Button>("ButtonClose")!.Click();
        return HomeIsAtRest;
    });

    /// <summary>Fills in the login that is open.</summary>
    protected void LogInAs(string phone) => LogIn(Login, phone);
}
