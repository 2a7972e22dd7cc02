using System.Xml.Linq;
using Zuzu;

namespace Tests.App;

/// <content>A short row for each scene there is, which nobody has to write.</content>
public sealed partial class ToddlerTest
{
    private const int TouchesOfAScene = 60;

    /// <summary>The parts of lessons, by their scenes.</summary>
    private static readonly ILookup<string, XElement> Parts = Directory.GetFiles(Path.Combine(Home, "content", "courses"))
        .SelectMany(static file => XElement.Load(file).Descendants())
        .Where(static part => part.Attribute("scene") != null)
        .ToLookup(static part => (string)part.Attribute("scene")!);

    public static TheoryData<string> AllScenes =>
    [
        .. Directory.GetFiles(Path.Combine(Home, "content", "scenes"))
            .Select(static file => Path.GetFileNameWithoutExtension(file)).Except(["gallery", .. ScenesOfPlaces]),
    ];

    /// <summary>These have a longer row among the places.</summary>
    private static string[] ScenesOfPlaces =>
        ["MainPage", "MainParts", "MonsterHouse", "VavarAvur", "LC_Hall", "Game_Parkour", "Game_Parkour_PK", "Game_Parkour_OX"];

    [Theory]
    [MemberData(nameof(AllScenes))]
    public void EverySceneBearsIt(string scene)
    {
        chance = new Random(1);
        var part = Parts[scene].FirstOrDefault();
        EnterAs(part?.Parent!.Element("Fight") != null ? "10000000005" : "10000000001");
        if (part != null)
            OpenPart(scene, part);
        else if (scene == "loading")
            MainPageUI.LoadNextScene("LC_Hall");
        else if (scene == "lcloading")
            LC_LevelManager.Instance.BackScene(null);
        else
            Scenes.Load(scene);
        Arrive(scene);
        PlayAbout(TouchesOfAScene / 4);
        if (SpotOn(Scenes.FindPath("Story/Skip")) is { } skip)
            TapAt(skip);
        PlayAbout(TouchesOfAScene);
        FindTheWayHome(scene);
    }

    private void OpenPart(string scene, XElement part)
    {
        var lesson = DataManager.Instance.GetworlddataById((int)part.Parent!.Attribute("id")!)!;
        var kind = part.Name == "Fight" ? LevelAbType.Monster : LevelAbType.Common;
        var download = ABManager.Instance.GetWorldDownLoad(lesson.worldNum, lesson, kind);
        Wait(1);
        download.StartDownAllAbData();
        WaitFor(() => download.isDone);
        DataManager.Instance.InitGameData(lesson.worldNum, lesson, Global.userInfo.CurrentClassId, isComplete: false,
            classtype: part.Parent.Name == "Lesson" && kind == LevelAbType.Common ? 0 : 1);
        var level = GameManager.Instance!.Levels.OfType<CustomLevel>().First(level => level.firstscenename == scene);
        GameHelper.OpenPart(level, withTitle: false);
    }
}
