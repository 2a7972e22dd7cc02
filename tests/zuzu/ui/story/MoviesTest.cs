using System.Numerics;
using Stage;
using Tests.Stage;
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
        var notice = Scenes.Make("Notice");
        notice.Add<Overlay>();
        Wait(1);
        Assert.False(Sees("Second"));
        notice.Remove();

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
        Arrive(scene);
    }

    [Theory]
    [InlineData("Leave/Scene", false)]
    [InlineData("Leave/Movie", true)]
    [InlineData("Leave/Home", true)]
    public void AMovieUnderTheRestPageIsOverOnlyWhenItHasBeenWatched(string card, bool completes)
    {
        OpenEndings();
        Tap(card);
        var rest = RestPager.Open();
        rest.Rest();
        Wait(5);
        Assert.Equal((Endings, false), (Scenes.Active.Name, Part(1).IsUnlocked));

        rest.Close();
        Wait(0.3);
        Assert.Equal(Endings, Scenes.Active.Name);
        WaitFor(() => Scenes.Active.Name != Endings);
        Assert.Equal(completes, Part(1).IsUnlocked);
    }

    [Theory]
    [InlineData("""<TimeLinePauseClick nextWorld="true"/>""", "MainPage", true)]
    [InlineData("""<TimeLinePauseClick nextScene="true" click="@Key"/>""", "gallery/Story", true)]
    [InlineData("""<TimeLineJumpGrid nextWorld="true"/>""", "MainPage", true)]
    [InlineData("""<TimeLineJumpGrid nextScene="true" click_right="@Key"/>""", "gallery/Story", true)]
    [InlineData("""<TimeLineJumpGrid nextScene="true" nextSceneName="gallery/Movies"/>""", "gallery/Movies", false)]
    [InlineData("""<TimeLineControl nextWorld="true" other="@Other"/>""", "MainPage", true)]
    [InlineData("""<TimeLineControl monsterClick="@Key"/>""", "gallery/Story", true)]
    public void AClipLeavesAtOnceOrAtItsButton(string clip, string scene, bool completes)
    {
        Play(clip);
        if (clip.Contains("@Key"))
        {
            Wait(1);
            Tap("Try/Key");
        }
        WaitFor(() => Scenes.Active.Name != Endings);
        Assert.Equal((scene, completes), (ToolKit.loadName, Part(1).IsUnlocked));
    }

    [Fact]
    public void AnEndObjectThatLeadsOnByItselfKeepsTheChildInTheScene()
    {
        Play("""<TimeLineControl nextWorld="true" other="@Other"/>""").Find("Other")!.Add(new ClosingPanel());
        Wait(2);
        Assert.Equal((Endings, true), (Scenes.Active.Name, Part(1).IsUnlocked));
    }

    [Fact]
    public void ASecondTimelineStopsAndGoesOnWithTheStory()
    {
        var second = Play("""<TimeLineControl ftimeline="@Second" click="@Key"/>""").Find<Timeline>("Second")!;
        Wait(1);
        Assert.True(second.Paused);
        Tap("Try/Key");
        WaitFor(() => second.Playing);
    }

    [Fact]
    public void ColoursThatOverlapAreMixedByTheirWeights()
    {
        var story = Play("""
            <Vorn_TweenTrack target="@Key">
              <Vorn_Tween length="2" fadeOut="2" template.tweenColor="true" template.color="#FF0000 #FF0000"/>
              <Vorn_Tween length="2" fadeIn="2" template.tweenColor="true" template.color="#0000FF #0000FF"/>
            </Vorn_TweenTrack>
            """);
        WaitFor(() => story.Get<Timeline>()!.Time >= 1.5);
        var ink = Get<Picture>("Try/Key").Ink;
        Assert.Equal((255, 0), (ink.Red + ink.Blue, ink.Green));
        Assert.InRange(ink.Blue, 188, 198);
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

    /// <summary>Plays clips in the lesson, with a button, an object and a second timeline for them to name.</summary>
    private SceneObject Play(string clips)
    {
        OpenEndings();
        var library = Visit.App.Engine.Library;
        library.Add(new TextShelf(
            ("timelines/try.xml", $"""<Timeline length="3">{clips}</Timeline>"""),
            ("timelines/second.xml", """<Timeline length="3"/>"""),
            ("templates/try.xml", """
                <Timeline name="Try" file="try" playOnShow="true" order="90">
                  <Picture name="Key" size="200,200"><With><Button/></With></Picture>
                  <Object name="Other"/>
                  <Timeline name="Second" file="second" playOnShow="true"/>
                </Timeline>
                """)));
        var story = library.Template("try").Copy();
        story.Name = "Try";
        return story;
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

    private sealed class ClosingPanel : Component, IEndPanel;
}
