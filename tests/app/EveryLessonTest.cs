using Tests.Zuzu.Exercise;
using Zuzu;

namespace Tests.App;

/// <summary>Every lesson of the school leads through its parts and home again, and each part can be answered.</summary>
public sealed class EveryLessonTest : ExerciseTest
{
    private const string Continue = "Part/GameOver/Dialog/Btn_Continue";

    private static HomeCourseDataManger Course => HomeCourseDataManger.Instance;

    [Theory]
    [InlineData("10000000001")]
    [InlineData("10000000004")]
    [InlineData("10000000005")]
    public void LeadsThroughItsPartsAndHome(string phone)
    {
        EnterAs(phone);
        foreach (var (place, lesson) in Course.curr_lessons_WorldList.ToArray().Index())
        {
            Begin(place + 1, DataManager.Instance.GetworlddataById(lesson)!);
            while (GameManager.Instance!.Levels.Selected is CustomLevel { belongToScollViewIndex: not BelongToScollView.Summary } part)
                FinishPart(part.firstscenename);
            Tap("Summary/Summary/Btn_Over");
            Arrive("MainPage");
            Wait(1);
        }
    }

    private void Begin(int number, WorldInfo lesson)
    {
        var download = ABManager.Instance.GetWorldDownLoad(number, lesson, LevelAbType.Common);
        Wait(1);
        download.StartDownAllAbData();
        WaitFor(() => download.isDone);
        DataManager.Instance.InitGameData(number, lesson, Global.userInfo.CurrentClassId, isComplete: false, classtype: 0);
    }

    private void FinishPart(string scene)
    {
        Arrive(scene);
        MyTurn();
        Assert.Equal((scene, Hud.ThisUIMenuBtnStyle.isShowSubmit), (scene, Hud.Btn_Submit.Object.Showing));
        LevelManager.Instance!.GameOver(true, 0);
        WaitFor(() => Scenes.Active.Name != scene || Sees(Continue));
        if (Scenes.Active.Name == scene)
            Tap(Continue);
    }

    private void Arrive(string scene) => WaitFor(() => Scenes.Active.Name == scene);
}
