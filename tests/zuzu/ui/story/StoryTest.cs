using Stage;
using Tests.Zuzu.Exercise;
using Zuzu;

namespace Tests.Zuzu.UI;

/// <summary>The stories that each grade's first lesson begins with, played from the home page.</summary>
public sealed class StoryTest : ExerciseTest
{
    private const string NewChild = "10000000001", Ducks = "Canvas_Part3_2";
    private const string Button = "Story/Tap/Button", Finger = Button + "/finger", Numbers = "Story/Numbers";

    private Timeline Story => Get<Timeline>("Story");

    [Theory]
    [InlineData(null, "3", "2", Ducks)]
    [InlineData("加减小能手", "2", "11", "Canvas_Part7_1")]
    [InlineData("乘法小农场", "6", "3", "Canvas_Part6_1")]
    public void ItWaitsForATapAsksAndHandsOver(string? course, string wrong, string right, string exercise)
    {
        Begin(course);
        var began = Visit.App.Engine.Clock.Time;
        WaitFor(Finger);
        Photograph($"story-{exercise}-tap");
        Tap(Button);
        Assert.True(Get<WaterWaveEffect>("Story/Ripple").Enabled);
        WaitFor(Numbers);
        Wait(0.4);
        Assert.False(Get<WaterWaveEffect>("Story/Ripple").Enabled);
        Photograph($"story-{exercise}-question");
        Assert.False(Engine.IsSpoken);

        var (key, mascotDid) = (Find($"{Numbers}/{wrong}"), new HashSet<string>());
        var rest = key.At;
        Find("Story").FindDeep("Zuzu")!.Get<Puppet>()!.Ended.Add(clip => mascotDid.Add(clip));
        Tap($"{Numbers}/{wrong}");
        Assert.True(Story.Paused && Get<SoundSource>(Numbers).IsPlaying);
        Wait(0.05);
        Assert.NotEqual(rest, key.At);
        Wait(3);
        Assert.Equal(rest, key.At);
        Assert.Contains("talk", mascotDid);
        Tap($"{Numbers}/{right}");
        Wait(5);
        Photograph($"story-{exercise}-answer");
        WaitFor(exercise);

        Assert.Equal([right], Mistakes);
        Assert.InRange(Visit.App.Engine.Clock.Time - began, 15, 40);
        Assert.InRange(LevelManager.Instance!.SecondsPlay, 0, 0.1);
        MyTurn();
        Assert.True(LevelManager.Instance.IsPlaying);
    }

    /// <summary>After a silence the help is said again, but never before it has been said.</summary>
    [Fact]
    public void AWrongAnswerPutsTheReminderOff()
    {
        Begin();
        WaitFor(Button);
        Tap(Button);
        WaitFor(Numbers);
        Wait(9);
        Tap($"{Numbers}/3");
        Wait(2);
        Assert.InRange(Get<SoundSource>(Numbers).Position, 2, 2.2);
    }

    [Fact]
    public void ASkipInTheRippleEndsItForGood()
    {
        Begin();
        WaitFor(Button);
        Wait(29);
        Assert.Equal((TimeLinePausedState.Point, false), (Global.timeLinePausedState, Global.RestTimeSwitch));
        Wait(2);
        Assert.True(Global.RestTimeSwitch);

        Tap(Button);
        Tap("Story/Skip");
        Wait(2);

        Assert.Equal((true, false, false), (Sees(Ducks), Story.Running, Global.RestTimeSwitch));
        Assert.Empty(Mistakes);
    }

    [Fact]
    public void OneThatIsLeftCompletesNothingAndBeginsAgainWithoutTheFinger()
    {
        Begin();
        WaitFor(Finger);
        Tap("Part/Btn_Out");
        WaitFor(Cards);
        Wait(1);
        Assert.Equal(TimeLinePausedState.False, Global.timeLinePausedState);

        Tap($"{Cards}/1");
        WaitFor(Button);
        Wait(2);
        Assert.Equal(("Ducks_Part3_2", false), (Scenes.Active.Name, Sees(Finger)));
        Assert.Equal(1, ZuzuApp.Preferences.Int("_nimbo_isGuideClickCount"));
    }

    [Fact]
    public void ADeviceThatHasGivenThreeHintsGivesNoMore()
    {
        Begin();
        ZuzuApp.Preferences.Set("_nimbo_isGuideClickCount", 3);
        WaitFor(Button);
        Wait(2);
        Assert.Equal((false, 1), (Sees(Finger), ZuzuApp.Preferences.Int("Guide101")));
    }

    [Fact]
    public void TheBookIsReadPageByPageAndWaitsUnderTheRestPage()
    {
        Begin("加减小能手");
        WaitFor(Button);
        Tap(Button);
        var book = Get<PictureBook>("Story/Book/Pages");
        WaitFor(() => book.Spread == 1);
        Wait(0.45);
        Photograph("story-book-turns");

        var rest = RestPager.Open();
        rest.Rest();
        Wait(30);
        Assert.Equal((1, false), (book.Spread, Get<SoundSource>("Story/Book/Pages").IsPlaying));
        rest.Close();

        WaitFor(() => Story.Playing);
        Assert.Equal(["More"], book.Object.Children.Where(static spread => spread.Visible).Select(static spread => spread.Name));
    }

    private void Begin(string? course = null)
    {
        EnterAs(NewChild);
        if (course != null)
            ChooseCourse(course);
        OpenChapter(0);
        Wait(1);
        if (Sees($"{Cards}/1/DownLoadBtn"))
        {
            Tap($"{Cards}/1/DownLoadBtn");
            WaitFor($"{Cards}/1/DelDownLoad");
        }
        Tap($"{Cards}/1");
        WaitFor("Story");
    }
}
