using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>The child goes from one of its courses to another.</summary>
public sealed class SwitcherTest : SampleChildTest
{
    private const string Menu = Page + "/ClassMenu/Menu";

    [Theory]
    [InlineData(ScreenShape.Wide)]
    [InlineData(ScreenShape.Tablet)]
    [InlineData(ScreenShape.Long)]
    public void ACourseIsChosenAndTheFirstOneAgain(ScreenShape shape)
    {
        EnterAs("10000000001", shape);
        var (first, second) = (Read($"{Page}/Top/Text_Name"), "加减小能手");
        Choose("single_New_multiple", second, $"switcher-{shape}");
        Assert.Equal(2, Scenes.All<SectionCard>().Count);

        ComeBack();
        Assert.Equal(second, Read($"{Page}/Top/Text_Name"));
        Choose("single_New_multiple", first);
    }

    /// <summary>Whatever sort of course is chosen, it is still there when the child comes back.</summary>
    [Theory]
    [InlineData("10000000007", "double_multiple", "一年级体验课")]
    [InlineData("10000000007", "double_multiple", "一年级思维训练")]
    [InlineData("10000000003", "single_New_multiple", "乘法小农场")]
    [InlineData("10000000006", "single_New_multiple", "数的好朋友")]
    public void TheChosenCourseStays(string child, string panel, string course)
    {
        EnterAs(child);
        Choose(panel, course, $"switcher-{child[^1]}");
        ComeBack();
        Assert.Equal(course, Read($"{Page}/Top/Text_Name"));
    }

    [Fact]
    public void AFreeLessonOpens()
    {
        EnterAs("10000000006");
        WaitFor(() => NoticesAreOver);
        Tap(Scenes.All<WorldButtonItem>()[0].Object.ToString());
        WaitFor("OnePartsPager/Friend");
        Wait(3);
        Assert.Null(Scenes.First<WorldNameBroadcastUI>());
        Photograph("free-lesson");
    }

    /// <summary>Closes the notices that there are.</summary>
    private bool NoticesAreOver
    {
        get
        {
            foreach (var notice in Notices)
                notice.Find<Button>("ButtonClose")!.Click();
            return Scenes.First<WorldsManager>() is { AllMessageIsOver: true };
        }
    }

    private void ComeBack()
    {
        Scenes.Load("MainPage");
        Wait(3);
    }

    /// <summary>Opens the panel, taps the card of a course and waits until the home page shows it.</summary>
    private void Choose(string panel, string course, string? picture = null)
    {
        WaitFor(() => NoticesAreOver);
        Tap($"{Page}/Top/Board");
        Wait(1.5);
        if (picture != null)
            Photograph(picture);
        var card = Scenes.FindPath($"{Menu}/{panel}")!.All<MainToggleTool>().First(card => card.Label_D!.Text == course && card.Object.Visible);
        if (card.Object.Parent!.WorldScale.X == 0)
            Tap($"{Menu}/{panel}/Image_Btn_D2");
        var isInFirstLine = card.Object.SiblingIndex < 3;
        card.Object.Above<ScrollArea>()!.Place = new(0, isInFirstLine ? 1 : 0);
        Tap(card.Object.ToString());
        WaitFor(() => Read($"{Page}/Top/Text_Name") == course && !Sees(Menu));
    }
}
