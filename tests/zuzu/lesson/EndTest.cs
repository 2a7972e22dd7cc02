using Tests.App;
using Zuzu;

namespace Tests.Zuzu.Lesson;

/// <summary>Brings a sample child to the end of a lesson.</summary>
public abstract class EndTest : LessonsTest
{
    protected static GameManager Game => GameManager.Instance!;
    protected static CustomWorld Lesson => (CustomWorld)Game.Worlds.Selected!;

    /// <summary>Opens the last ordinary part of a lesson of the child's course; each part has brought so many points.</summary>
    protected void OpenLastPart(int number, params int[] points)
    {
        var record = DataManager.Instance.GetworlddataById(HomeCourseDataManger.Instance.curr_lessons_WorldList[number - 1])!;
        var download = ABManager.Instance.GetWorldDownLoad(number, record, LevelAbType.Common);
        Wait(1);
        download.StartDownAllAbData();
        WaitFor(() => download.isDone);
        DataManager.Instance.InitGameData(number, record, Global.userInfo.CurrentClassId, isComplete: false, classtype: 0);
        foreach (var (part, earned) in Game.Levels.Zip(points))
        {
            part.AddPoints(earned);
            part.UpdatePreferences();
        }
        var last = Game.Levels.OfType<CustomLevel>().Last(static part => part.leveltype == 0);
        GameHelper.OpenPart(last, withTitle: false);
        Arrive(last.firstscenename);
    }

    /// <summary>Shows the end screen without playing the part.</summary>
    protected void ShowEndScreen()
    {
        foreach (var exercise in Scenes.All<UIBtnControl>())
            exercise.Object.Visible = false;
        Wait(0.1);
        AudioManager.Instance.StopUIAudio();
        Find("Part/TreasureBox").Visible = true;
    }
}
