using Stage;
using Zuzu;

namespace Bench;

/// <summary>The monster house with thirty doors, and the page of a chapter's test.</summary>
internal static class Tower
{
    private const int Doors = 30, Challenge = 2721, Test = 2731, TestNumber = 16;

    public static IEnumerable<Figure> Measure()
    {
        using var app = new AppInWindow();
        app.Agree();
        app.Visit.Hand.WaitFor("WorldsManager/MainPageUI/SetTrueGrade(Clone)");
        var (hub, course) = (DataManager.Instance, HomeCourseDataManger.Instance);
        hub.InitGameData(TestNumber, hub.GetworlddataById(Test)!, Global.userInfo.CurrentClassId, isComplete: true, classtype: 2);
        app.Visit.Hand.WaitFor("TestPartsPager/Panel0");
        app.Open("gallery/Keypad");
        yield return new("page of a chapter's test: opens", app.Open("MainParts"), "ms", 300);

        var order = string.Join(',', Enumerable.Repeat(Challenge, Doors));
        var record = $$"""{"id":{{Global.userInfo.CurrentClassId}},"type":0,"zx_order":"2701","gsw_order":"{{order}}"}""";
        course.SetCurrClassInit(0, JsonData.Parse(record)!, isbuy: false, null);
        Global.setting.isStayMonsterHouse = true;
        yield return new($"monster house with {Doors} doors: opens", app.Open("MonsterHouse"), "ms", 300);
        var tower = app.Scenes.First<ScrollArea>()!;
        var frames = new List<double>();
        foreach (var speed in new[] { -3000, -3000, -3000, 3000, 3000, 3000 })
        {
            tower.Velocity = new(0, speed);
            frames.AddRange(Enumerable.Range(0, 100).Select(_ => app.Frame()));
        }
        yield return new("  scrolls: 95 of 100 frames below", frames.Order().ElementAt(frames.Count * 95 / 100), "ms", 8);
    }
}
