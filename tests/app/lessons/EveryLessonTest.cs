using System.Xml.Linq;
using Zuzu;

namespace Tests.App;

/// <summary>Every lesson of the school is downloaded, solved by hand part after part, and leads home again.</summary>
public sealed class EveryLessonTest : LessonsTest
{
    private static readonly Dictionary<string, string> Children = new()
    {
        ["幼升小"] = "10000000001",
        ["一年级"] = "10000000004",
        ["二年级"] = "10000000005",
    };

    public static IEnumerable<object[]> Lessons => Directory.GetFiles(Path.Combine(Home, "content", "courses"))
        .SelectMany(static file => XElement.Load(file).Descendants("Lesson"))
        .Select(static lesson => new object[] { (string)lesson.Parent!.Parent!.Attribute("stage")!, (int)lesson.Attribute("id")! });

    [Theory]
    [MemberData(nameof(Lessons))]
    public void IsSolvedAndLeadsHome(string stage, int id)
    {
        EnterAsShipped(Children[stage]);
        var lesson = DataManager.Instance.GetworlddataById(id)!;
        var number = HomeCourseDataManger.Instance.curr_lessons_WorldList.IndexOf(id) + 1;
        var download = ABManager.Instance.GetWorldDownLoad(number, lesson, LevelAbType.Common);
        Wait(1);
        download.StartDownAllAbData();
        WaitFor(() => download.isDone);
        DataManager.Instance.InitGameData(number, lesson, Global.userInfo.CurrentClassId, isComplete: false, classtype: 0);

        SolveLesson();

        Arrive("MainPage");
    }
}
