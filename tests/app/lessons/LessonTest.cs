using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>The way from a fresh start into a lesson and back, and what is kept of it.</summary>
public sealed class LessonTest : AppTest
{
    private const int Id = 2702;
    private const int FirstPart = 401;

    private static DataManager Hub => DataManager.Instance;
    private static string Scene => Engine.Current.Scenes.Active.Name;

    [Fact]
    public void ALessonOpensWhereItIsDueAndIsStillKnownAfterARestart()
    {
        Open();
        Agree();

        Download();
        Begin();
        WaitFor(() => LevelManager.Instance is { IsLevelRunning: true });
        Assert.Equal((FirstPart, "Turtles_Part3_3"), (LevelManager.Instance!.Level!.number, Scene));
        LevelManager.Instance.AddWrongAnswer("1 + 1");
        LevelManager.Instance.GameOver(true, 0);
        WaitFor(() => WorldDataTool.GetLeveHS(FirstPart) > 0);
        var points = WorldDataTool.GetLeveHS(FirstPart);
        var course = Global.userInfo.CurrentClassId;

        StartAgain();
        Agree();

        Assert.Equal((course, points), (Global.userInfo.CurrentClassId, WorldDataTool.GetLeveHS(FirstPart)));
        Begin();
        Assert.NotEqual(FirstPart, GameManager.Instance!.Levels.Selected!.number);
    }

    /// <summary>Agrees as parents do at every start until there is an account with a phone number, and lets the home page open.</summary>
    private void Agree()
    {
        WaitFor(AgreeButton);
        Tap(AgreeButton);
        WaitFor(() => Scene == "MainPage" && HomeCourseDataManger.Instance.curr_lessons_WorldList.Contains(Id));
    }

    private void Download()
    {
        var download = ABManager.Instance.GetWorldDownLoad(4, Hub.GetworlddataById(Id)!, LevelAbType.Common);
        Wait(1);
        download.StartDownAllAbData();
        WaitFor(() => download.isDone);
    }

    private static void Begin() =>
        Hub.InitGameData(4, Hub.GetworlddataById(Id)!, Global.userInfo.CurrentClassId, isComplete: false, classtype: 0);
}
