using System.Xml.Linq;
using Zuzu;

namespace Tests.App;

/// <summary>Every challenge and every chapter's test is downloaded, solved by hand, and ends with the end screen.</summary>
public sealed class EveryChallengeTest : LessonsTest
{
    public static TheoryData<int> Lessons =>
    [
        .. Directory.GetFiles(Path.Combine(Home, "content", "courses")).SelectMany(static file => XElement.Load(file).Descendants())
            .Where(static lesson => lesson.Name.LocalName is "Challenge" or "Test").Select(static lesson => (int)lesson.Attribute("id")!),
    ];

    [Theory]
    [MemberData(nameof(Lessons))]
    public void IsSolved(int id)
    {
        EnterAsShipped("10000000001");
        var lesson = DataManager.Instance.GetworlddataById(id)!;
        var download = ABManager.Instance.GetWorldDownLoad(lesson.worldNum, lesson, LevelAbType.Common);
        download.StartDownAllAbData();
        WaitFor(() => download.isDone);
        DataManager.Instance.InitGameData(lesson.worldNum, lesson, Global.userInfo.CurrentClassId, isComplete: false, classtype: 1);

        foreach (var part in lesson.levelsData!.Items)
            SolvePart(part.Text("firstscenename"));

        WaitFor(static () => NewOverUI.isSimpleShow());
        Assert.Equal(6 * lesson.levelsData.Count, WorldDataTool.GetLeveHSSum(id, lesson.worldNum));
    }
}
