using System.Numerics;
using Stage;
using Tests.Zuzu.Exercise;
using Zuzu;

namespace Tests.Zuzu.UI;

/// <summary>Movies follow each other, and each kind of ending leads where it should.</summary>
public sealed class MoviesTest : ExerciseTest
{
    private const string Endings = "gallery/Endings";

    private static CustomLevel Part(int index) => (CustomLevel)GameManager.Instance!.Levels.ElementAt(index);

    [Fact]
    public void ABalloonIsTweenedAndItsMovieMakesWayForAQuestion()
    {
        Open("gallery/Movies");
        var balloon = Get<Picture>("First/Balloon");
        WaitFor("First/Go");
        Assert.Equal((new(-100, 60), Vector2.One), (balloon.Object.At, balloon.Object.Scale));
        Tap("First/Go");
        WaitFor(() => Get<Timeline>("First").Time >= 4);
        Assert.Equal(1 - 0.25 * 0.5, balloon.Opacity, 0.02);

        WaitFor(() => Get<Timeline>("First").Time >= 5.1);
        Get<Timeline>("First").Held = true;
        Wait(1);
        Assert.False(Sees("Second"));
        Get<Timeline>("First").Held = false;

        WaitFor("Second/Fewer");
        Assert.Equal((false, new(-500, -100), 1), (Sees("First"), balloon.Object.At, balloon.Opacity));
        Wait(0.5);
        Tap("Second/Fewer");
        Tap("Second/More");
        WaitFor("Second/Cup");
        Assert.Equal(TimeLinePausedState.Other, Global.timeLinePausedState);
        Assert.Equal("Cup", GlobalFunManager.timeLineCtrl?.other?.Name);
    }

    /// <summary>The lesson has two ordinary parts and a challenge; no lesson follows it.</summary>
    [Theory]
    [InlineData("Leave/Scene", "gallery/Movies", false, 0)]
    [InlineData("Leave/Movie", "MainParts", true, 1)]
    [InlineData("Leave/Part", "gallery/Story", true, 1)]
    [InlineData("Leave/Home", "MainPage", true, 0)]
    [InlineData("Stay/Monster", "gallery/Figures", false, 2)]
    public void AnEndingLeaves(string card, string scene, bool completes, int selected)
    {
        OpenEndings();
        Tap(card);
        WaitFor(() => Scenes.Active.Name != Endings);
        Assert.Equal((scene, completes, Part(selected)),
            (ToolKit.loadName, Part(1).IsUnlocked, GameManager.Instance!.Levels.Selected));
    }

    [Theory]
    [InlineData("Leave/Movie", "gallery/Movies")]
    [InlineData("Leave/Home", "LoadingPage")]
    public void AnEndingThatIsTriedOutNeedsNoLesson(string card, string scene)
    {
        Open(Endings);
        Tap(card);
        WaitFor(() => Scenes.Active.Name == scene);
    }

    [Fact]
    public void AMovieUnderAnotherPageIsNotOver()
    {
        OpenEndings();
        Tap("Leave/Home");
        Get<Timeline>("Leave/Home/Movie").Held = true;
        Wait(5);
        Assert.Equal((Endings, false), (Scenes.Active.Name, Part(1).IsUnlocked));
    }

    [Fact]
    public void AnEndPanelAndTheSettlementStayInTheScene()
    {
        OpenEndings();
        Tap("Stay/Panel");
        WaitFor("Stay/Panel/Movie/Done");
        Assert.True(Part(1).IsUnlocked);

        Tap("Stay/Won");
        WaitFor("Part/GameOver/Dialog");
        Assert.Equal((Endings, true), (Scenes.Active.Name, Sees("Stay/Won/Movie/Energy")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AChildWhoKnowsTheLessonIsSparedTheBox(bool completed)
    {
        OpenEndings();
        GameManager.Instance!.Worlds.Selected!.Completed = completed;
        Tap("Stay/Box");
        Wait(2);
        Assert.Equal((!completed, !completed), (Sees("Stay/Box/Movie/New"), Get<Timeline>("Stay/Box/Movie").Running));
    }

    private void OpenEndings()
    {
        OpenLesson(Endings, """
            {"number":1,"leveltype":0,"scoretarget":3,"firstscenename":"gallery/Endings","nextscenename":"gallery/Story"},
            {"number":2,"leveltype":0,"scoretarget":3,"firstscenename":"gallery/Story"},
            {"number":3,"leveltype":1,"scoretarget":3,"firstscenename":"gallery/Figures"}
            """);
        Wait(0.5);
    }
}
