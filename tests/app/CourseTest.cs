using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>The road from the home page over a chapter to the parts of a lesson, and back.</summary>
public sealed class CourseTest : SampleChildTest
{
    private const string Chapter = "WorldsManager/WorldsPager";
    private const string Cards = Chapter + "/WorldsPage/MapBtnGroup/ScrollViewGroup/ScrollViewWorlds/Viewport/Content";

    [Theory]
    [InlineData(ScreenShape.Wide)]
    [InlineData(ScreenShape.Tablet)]
    [InlineData(ScreenShape.Long)]
    public void ThePagesFitEveryScreen(ScreenShape shape)
    {
        EnterAs("10000000001", shape);
        WorldDataTool.SetWorldIsComplete(1);
        Scenes.All<SectionCard>()[0].Get<Button>()!.Click();
        Wait(1.5);
        Photograph($"chapter-{shape}");
        Get<WorldButtonItem>($"{Cards}/1").Get<Button>()!.Click();
        WaitFor(() => Scenes.Active.Name == "MainParts");
        Wait(1.2);
        Photograph($"lesson-guide-{shape}");
        Wait(12);
        Photograph($"lesson-{shape}");
        Tap("OnePartsPager/content/1");
        Wait(2);
        Photograph($"parts-{shape}");
    }
}
