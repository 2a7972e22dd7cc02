using System.Xml.Linq;
using Zuzu;

namespace Tests.App;

/// <content>A short row for each scene there is, which nobody has to write.</content>
public sealed partial class ToddlerTest
{
    private const int TouchesOfAScene = 60;

    /// <summary>The lesson that each part's scene belongs to.</summary>
    private static readonly ILookup<string, XElement> LessonsOf = Directory.GetFiles(Path.Combine(Home, "content", "courses"))
        .SelectMany(static file => XElement.Load(file).Descendants())
        .Where(static part => part.Attribute("scene") != null)
        .ToLookup(static part => (string)part.Attribute("scene")!, static part => part.Parent!);

    public static TheoryData<string> AllScenes =>
    [
        .. Directory.GetFiles(Path.Combine(Home, "content", "scenes")).Select(static file => Path.GetFileNameWithoutExtension(file))
            .Except(["gallery", .. ScenesOfPlaces]),
    ];

    /// <summary>These have a longer row among the places.</summary>
    private static string[] ScenesOfPlaces =>
        ["MainPage", "MainParts", "MonsterHouse", "VavarAvur", "LC_Hall", "Game_Parkour", "Game_Parkour_PK", "Game_Parkour_OX"];

    [Theory]
    [MemberData(nameof(AllScenes))]
    public void EverySceneBearsIt(string scene)
    {
        chance = new Random(1);
        var lesson = LessonsOf[scene].FirstOrDefault();
        EnterAs(lesson?.Element("Fight") != null ? "10000000005" : "10000000001");
        if (lesson != null)
            OpenPart(scene, (int)lesson.Attribute("id")!, isMainLine: lesson.Name == "Lesson");
        else
        {
            ToolKit.loadName = "LC_Hall"; // where the loading scenes lead
            Scenes.Load(scene);
        }
        WaitFor(() => Scenes.Active.Name == scene);
        PlayAbout(TouchesOfAScene / 4);
        if (SpotOn(Scenes.FindPath("Story/Skip")) is { } skip)
            TapAt(skip);
        PlayAbout(TouchesOfAScene);
        FindTheWayHome(scene);
    }

    private void OpenPart(string scene, int id, bool isMainLine)
    {
        var lesson = DataManager.Instance.GetworlddataById(id)!;
        var download = ABManager.Instance.GetWorldDownLoad(lesson.worldNum, lesson, LevelAbType.Common);
        Wait(1);
        download.StartDownAllAbData();
        WaitFor(() => download.isDone);
        DataManager.Instance.InitGameData(lesson.worldNum, lesson, Global.userInfo.CurrentClassId, false, isMainLine ? 0 : 1);
        GameHelper.OpenPart(GameManager.Instance!.Levels.OfType<CustomLevel>().First(part => part.firstscenename == scene), false);
    }
}
