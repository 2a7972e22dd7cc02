using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class PlacesTest : ExerciseTest
{
    [Fact]
    public void MangoesFillTheCrateInOrderAndWrongFruitsComeBack()
    {
        OpenInLesson("Place_Part8_1");
        Pick("Canvas_Part8_1/greenFruit/5");
        Pick("Canvas_Part8_1/yellowFruit/4");
        Assert.Equal((true, false), (Sees("Canvas_Part8_1/yellowFruit/y1"), Sees("Canvas_Part8_1/greenFruit/g")));
        foreach (var fruit in "5123")
            Pick($"Canvas_Part8_1/yellowFruit/{fruit}");
        Pick("Canvas_Part8_1/greenFruit/4");
        Pick("Canvas_Part8_1/greenFruit/5");
        WaitFor("Story/Fifth");
        Photograph("fruits-story");
        Tap("Story/Skip");
        Wait(0.5);
        Assert.True(Get<SoundSource>("Story/Voice") is { IsPlaying: true, Clip.Name: "voice/Place_Part8_1/third" });
        Photograph("fruits-wish");

        WaitFor("Canvas_Part8_2");
        var home = Find("Canvas_Part8_2/redFruit/4").ScreenAt;
        Pick("Canvas_Part8_2/redFruit/4");
        Assert.Equal(home, Find("Canvas_Part8_2/redFruit/4").ScreenAt);
        Assert.Equal(["题目一下层青芒果选择错误", "题目二下层石榴选取错误"], Mistakes);
        Solve();
    }

    [Fact]
    public void HelpPointsAtTheFruitThatIsWanted()
    {
        OpenInLesson("Place_Part8_1");
        Pick("Canvas_Part8_1/yellowFruit/1");
        HelpLeadsTo("Canvas_Part8_1/yellowFruit/2");
        foreach (var fruit in "2345")
            Pick($"Canvas_Part8_1/yellowFruit/{fruit}");
        HelpLeadsTo("Canvas_Part8_1/greenFruit/5");
        Pick("Canvas_Part8_1/greenFruit/5");
        WaitFor("Canvas_Part8_2");
        HelpLeadsTo("Canvas_Part8_2/redFruit/3");
        Solve();
        Assert.Empty(Mistakes);
    }

    [Fact]
    public void TheLeafRaceLostFourTimesStillEnds()
    {
        OpenInLesson("Place_Part8_4");
        var race = Get<Canvas_Part8_4>("Canvas_Part8_4");
        for (var over = 1; over <= 4; over++)
        {
            Child.Tap(Find("Canvas_Part8_4/GamePanel/LeafBtnGroup/0"));
            Wait(10.6);
            Photograph($"leaves-{over}");
            WaitFor(() => race._nowState == over);
            Wait(2.1);
        }
        WaitFor("Part/GameOver/Dialog");
        Assert.Equal(["题目1错误", "题目2错误", "题目3错误", "题目4错误"], Mistakes);
        Assert.Equal(4, Lamps);
    }

    [Fact]
    public void ALeafFoundInTheLastMomentWins()
    {
        OpenInLesson("Place_Part8_4");
        WaitFor(() => Get<Canvas_Part8_4>("Canvas_Part8_4").RightLeaf != null);
        Wait(12.8);
        Tap("Canvas_Part8_4/GamePanel/LeafBtnGroup/7");
        Solve();
        Assert.Empty(Mistakes);
    }

    [Fact]
    public void TheRaceByEarGoesOnAfterALossAndWritesNoMistake()
    {
        OpenInLesson("gallery/exercises/LeafRace");
        WaitFor(() => Get<Canvas_Part8_4_old>("Canvas_Part8_4_old")._nowState == 1);
        Solve();
        Assert.Empty(Mistakes);
    }

    private void Pick(string fruit)
    {
        Child.Tap(Find(fruit));
        Wait(2.1);
    }
}
