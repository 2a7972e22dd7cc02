using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Exercises that tell a story around rows of numbers.</summary>
public sealed class NumberStoriesTest : ChallengeTest
{
    /// <param name="page">The page of the gallery.</param>
    /// <param name="answers">One for each turn; the first is wrong.</param>
    /// <param name="tasks">How many lamps and records of an end there are afterwards.</param>
    [Theory]
    [InlineData("Train", "6 7 42 915", 3)]
    [InlineData("Queue", "468 9", 1)]
    [InlineData("Oranges", "32 1", 1)]
    [InlineData("Balloons", "3= 5", 1)]
    [InlineData("Turtles", "24 3 25", 0)]
    [InlineData("Toolbox", "7 2", 1)]
    public void RowsLeadToTheSettlement(string page, string answers, int tasks)
    {
        OpenInLesson($"gallery/exercises/{page}");
        Help();
        foreach (var answer in answers.Split(' '))
            Answer(answer);
        Wait(0.8);
        Photograph($"rows-{page}");
        WaitFor(Settlement);
        Assert.Equal((tasks, tasks, 1), (Lamps, Ends, Mistakes.Length));
    }

    /// <summary>The next row can be filled at once, under what is still seen of the last one.</summary>
    [Fact]
    public void ARightRowStaysInSightForAMomentAndInNobodysWay()
    {
        const string seen = "UIMenuControl/RightAnswer(Clone)";
        OpenInLesson("gallery/exercises/Turtles");
        Answer("23");
        Assert.Equal("23", Written(seen));
        Tap("Canvas_Part3_3_old/NumPanel/InputNumber/Cell5/InputFieldGroup/1/Slot");
        Tap("UIMenuControl/NumKeyboard/5");
        Assert.True(Sees(seen));
        Assert.Equal("_5", Written("Canvas_Part3_3_old/NumPanel"));
        Wait(0.7);
        Assert.False(Sees(seen));
    }

    [Fact]
    public void WithoutALessonTheMascotCheersAtTheEnd()
    {
        Open("gallery/exercises/Queue");
        Answer("469");
        WaitFor("UIMenuControl/ZuzuGoodJob_new/Zuzu");
        Assert.Equal(0, Scenes.First<Monster>()!.Health);
    }

    [Fact]
    public void ARightAnswerDuringTheLaughIsNotLost()
    {
        OpenInLesson("gallery/exercises/Queue");
        MyTurn();
        Hud.SetWrongAudioClip(new());
        Scenes.First<Canvas_Part8_monster_1>()!.audios[0] = Visit.App.Engine.Library.Clip("voice/Canvas_Part8_monster_1/ErrorTipAudio");
        Answer("468");
        Answer("9");
        Wait(0.5);
        Assert.Equal(1, Scenes.First<Monster>()!.Health);
        WaitFor(Settlement);
    }

    [Theory]
    [InlineData("Ladybirds", "578", 1)]
    [InlineData("Leaves", "369", 0)]
    public void EachQuestionOfTheLeavesHasItsOwnLines(string page, string answers, int ends)
    {
        OpenInLesson($"gallery/exercises/{page}");
        foreach (var (stage, right) in answers.Index())
        {
            MyTurn();
            Tap("UIMenuControl/NumKeyboard/0");
            Tap("UIMenuControl/Btn_Help");
            Assert.EndsWith($"audioClips.{2 * stage + 1}", Listen(1));
            Child.Submit();
            Assert.EndsWith($"audioClips.{2 * stage + 1}", Listen(1));
            MyTurn();
            Tap("UIMenuControl/Btn_Voice");
            Assert.EndsWith($"audioClips.{2 * stage}", Listen(1));
            Answer($"{right}");
        }
        WaitFor("UIMenuControl/ZuzuGoodJob_new/Zuzu");
        Photograph($"rows-{page}");
        Assert.Equal((ends, 3), (Ends, Mistakes.Length));
    }

    [Fact]
    public void TheLeavesHandOverToTheNextExerciseWithAllItsButtons()
    {
        OpenInLesson("gallery/exercises/Ladybirds");
        foreach (var right in "578")
            Answer($"{right}");
        WaitFor("Canvas_Part8_5");
        Assert.False(Sees("Canvas_Part8_3"));
        Answer("35");
        WaitFor(Settlement);
    }

    [Fact]
    public void APatternThatDoesNotEndThePartGivesUpItsPanel()
    {
        OpenInLesson("gallery/exercises/Oranges");
        Scenes.First<Canvas_Part7_8>()!.isGameOver = false;
        Answer("31");
        WaitFor(() => Scenes.First<InputNumbers>() == null);
        Assert.Equal((false, 1), (Sees(Settlement), Ends));
    }

    [Fact]
    public void AHiddenPanelHearsNeitherSubmitNorHelpUntilItIsShownAgain()
    {
        OpenInLesson("gallery/exercises/Balloons");
        Keys("4");
        var panel = Find("Canvas_Part8_5/NumPanel");
        panel.Visible = false;
        Tap("UIMenuControl/Btn_Help");
        Assert.False(Hud.IsMasked);
        Answer("4");
        Assert.Empty(Mistakes);
        panel.Visible = true;
        Wait(0.5);
        Submit();
        Assert.Single(Mistakes);
    }

    [Fact]
    public void WithoutAPictureForWrongTheRimTurnsRed()
    {
        OpenInLesson("gallery/exercises/Balloons");
        var numbers = Scenes.First<InputNumbers>()!;
        numbers.wrong = null;
        Answer("45");
        Wait(0.12);
        var slot = numbers.List_nowNumberInfo1[0].Get<Picture>()!;
        Assert.True(slot.Rim is { Red: 255, Green: < 80, Alpha: > 180 });
        MyTurn();
        Assert.Equal((0, "_5"), (slot.Rim.Alpha, Written($"{numbers.Object}")));
    }

    [Fact]
    public void APointerWalksOverTheKeysAndGivesTheExerciseBack()
    {
        OpenInLesson("gallery/exercises/Balloons");
        MyTurn();
        var numbers = Scenes.First<InputNumbers>()!;
        var (hint, ends) = (numbers.trans_Hint = Scenes.Make("Hint"), new List<bool>());
        numbers.CallBack_CompleteGuide.Add(ends.Add);
        Hud.UiMaskImageState(true, false, false);
        numbers.RecursionDoMove("35", 0, true);
        Wait(0.75);
        Assert.Equal(Hud.Trans_NumKeyboard.Children[3].ScreenAt.X, hint.ScreenAt.X, 1.0);
        MyTurn();
        Assert.False(hint.Visible);
        numbers.NumberKeyBoaradGuide(false);
        WaitFor(() => !numbers.isDoTweening);
        Assert.Equal([true, false], ends);
    }
}
