using System.Numerics;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>What stands around an exercise gives it back to the child, whatever happens.</summary>
public sealed class HudTest : ExerciseTest
{
    [Fact]
    public void AWaitForTheChildEndsWithTheExercise()
    {
        OpenInLesson("Ducks_Part3_2");
        MyTurn();
        Tap("Canvas_Part3_2/TapBtnPanel/Tap/ToggleGroup/0");
        Wait(29);
        Assert.Equal(1, Clock.Scale);
        Wait(2);
        Assert.Equal(0, Clock.Scale);

        Scenes.Load("gallery/Keypad");
        Wait(0.1);
        Assert.Equal((1, false), (Clock.Scale, Global.RestTimeSwitch));
    }

    [Theory]
    [InlineData("Place_Part8_4")]
    [InlineData("Compare_part9_1")]
    public void AGameThatGoesOnByItselfWaitsForAChildWhoHasLeft(string scene)
    {
        OpenInLesson(scene);
        Visit.Hand.WaitFor("UIMenuControl/Btn_ContinueGame", 120);
        Assert.Equal(0, Clock.Scale);
        Tap("UIMenuControl/Btn_ContinueGame");
        Solve();
    }

    [Fact]
    public void APressThatIsTakenAwayAlsoBeginsTheWait()
    {
        OpenInLesson("Ducks_Part3_2");
        MyTurn();
        Engine.Input.Down(1, Vector2.Zero);
        Visit.Minimise();
        Wait(31);
        Assert.Equal(0, Clock.Scale);
    }

    [Fact]
    public void NobodyCoughsInAnEmptyRoom()
    {
        OpenInLesson("Write05_Part4_1");
        var coughs = 0;
        Visit.Hand.AfterFrame += () => coughs += Heard.Any(static clip => clip.Name == "effects/cough") ? 1 : 0;
        Wait(5);
        Assert.NotEqual(0, coughs);
        Wait(30);
        coughs = 0;
        Wait(30);
        Assert.Equal(0, coughs);
    }

    [Fact]
    public void AFirstTipThatIsSkippedLeavesNoCover()
    {
        OpenInLesson("Ducks_Part3_2");
        MyTurn();
        var late = Scenes.Make("Late").Add<UIBtnControl>(static exercise =>
        {
            exercise.DelayTime = 1;
            exercise.GameTipsTalk = [new()];
        });
        Wait(0.5);
        Assert.True(Hud.IsMasked);
        late.Enabled = false;
        Wait(0.6);
        Assert.False(Hud.IsMasked);
    }

    [Theory]
    [InlineData("Six", 0)]
    [InlineData("Balloons", 1)]
    public void TheHelpButtonIsIntroducedOnlyWhereItIs(string page, int introductions)
    {
        Open($"gallery/exercises/{page}");
        MyTurn();
        Assert.Equal(introductions, PreferencesFactory.GetInt("isOverHelpGuide"));
    }

    /// <summary>Whatever else the child watches meanwhile.</summary>
    [Theory]
    [InlineData("Turtles_Part3_3")]
    [InlineData("Queue_Canvasl_Part8_3")]
    public void TheMascotsMouthMovesJustWhileItSpeaks(string scene)
    {
        OpenInLesson(scene);
        for (var look = 0; look < 40; look++)
        {
            Wait(0.25);
            Assert.Equal(Heard.Any(static clip => clip.IsSpeech), Sees("UIMenuControl/SpeakAnim/zuzuAnim_new/Speech"));
        }
    }

    /// <summary>A child need not wait for the hand that shows what to press, nor for the words that go with it.</summary>
    [Theory]
    [InlineData(0.3)]
    [InlineData(1.2)]
    [InlineData(3)]
    public void APressWhereTheHandPointsCounts(double secondsOfPointing)
    {
        OpenInLesson("Ducks_Part3_2");
        MyTurn();
        var (duck, ends) = (Find("Canvas_Part3_2/TapBtnPanel/Tap/ToggleGroup/0"), 0);
        Hud.CallBack_OnCompleteOneGuide.Add(_ => ends++);
        Hud.PlayerGuideFingerMoveToTarget(duck, secondsOfPointing, false, false, 0.2);
        Wait(secondsOfPointing);
        TapAt(duck.ScreenAt);
        Assert.Equal((true, 1, false), (duck.Get<Toggle>()!.IsOn, ends, Hud.Trans_GuideFinger.Visible));

        Tap("Canvas_Part3_2/TapBtnPanel/Tap/ToggleGroup/1");
        Tap("Canvas_Part3_2/TapBtnPanel/Tap/ToggleGroup/2");
        Tap("UIMenuControl/NumKeyboard/3");
        WaitFor(static () => Hud.IsBeginSubmitGuide);
        Wait(secondsOfPointing);
        TapAt(Hud.Btn_Submit.Object.ScreenAt);
        WaitFor(static () => Lamps == 1);
        Assert.Equal(1, ends);
        Assert.DoesNotContain(Heard, static clip => clip.IsSpeech);
    }

    /// <summary>That is no mistake, but the press is answered.</summary>
    [Theory]
    [InlineData("Turtles_Part3_3")]
    [InlineData("Sweets_Part7_1")]
    [InlineData("TestFive_1")]
    public void SubmittedWithoutANumberTheEmptyBoxBlinks(string scene)
    {
        OpenInLesson(scene);
        Answer("");
        Wait(0.1);
        Assert.Equal("ui/box-wrong", Scenes.First<InputNumbers>()!.List_nowNumberInfo1[0].Get<Picture>()!.Art?.Name);
        Assert.Empty(Mistakes);
    }

    /// <summary>The 1 of 16 is no mistake yet; a 2 is one.</summary>
    [Theory]
    [InlineData("1", true, false)]
    [InlineData("2", false, true)]
    public void WhoAsksInTheMiddleOfANumberIsShownTheKeys(string typed, bool isShownKeys, bool isToldOfAMistake)
    {
        OpenInLesson("TestTimes_4");
        MyTurn();
        Tap($"UIMenuControl/NumKeyboard/{typed}");
        Tap("UIMenuControl/Btn_Help");
        Wait(1);
        Assert.Equal((isShownKeys, isToldOfAMistake), (Hud.Trans_GuideFinger.Showing, Heard.Any(static clip => clip.IsSpeech)));
        Assert.False(Hud.IsBeginSubmitGuide);
    }

    /// <summary>After the 1 of 12 the child has gone on to the 3. What it types after the help belongs to the 12 again.</summary>
    [Fact]
    public void HelpGoesBackToTheNumberThatIsNotFinished()
    {
        OpenInLesson("Chicks_Part7_1");
        MyTurn();
        var slots = Scenes.First<InputNumbers>()!.List_nowNumberInfo1;
        Tap("UIMenuControl/NumKeyboard/1");
        Tap($"{slots[1].Object}");
        Tap("UIMenuControl/NumKeyboard/3");
        Tap("UIMenuControl/Btn_Help");
        MyTurn();
        WaitFor(() => !Hud.Trans_GuideFinger.Showing);
        Tap("UIMenuControl/NumKeyboard/2");
        Assert.Equal(["12", "3"], slots.Select(static slot => slot.Text));
    }

    /// <summary>It shows where the keys are, not which ones to press.</summary>
    [Fact]
    public void ATapOnAKeyThatTheHandComesByOnlyEndsTheHand()
    {
        OpenInLesson("Turtles_Part3_3");
        MyTurn();
        var (hand, answer) = (Hud.Trans_GuideFinger, Scenes.First<InputNumbers>()!.List_nowNumberInfo1[0]);
        Tap("UIMenuControl/Btn_Help");
        WaitFor(() => Hud.Trans_NumKeyboard.Children.Any(key => (key.ScreenAt - hand.ScreenAt).Length() < 5));
        TapAt(hand.ScreenAt);
        Assert.Equal(("", false), (answer.Text, hand.Visible));
        Tap("UIMenuControl/NumKeyboard/1");
        Assert.Equal("1", answer.Text);
    }

    /// <summary>A tip that ends in the middle of a story does not give the exercise back.</summary>
    [Fact]
    public void AStoryKeepsItsCover()
    {
        OpenInLesson("Ducks_Part3_2");
        MyTurn();
        Hud.OnBtnVoiceOnClick();
        Hud.BeginStory();
        WaitFor(static () => !Hud.PlayAudioTips.IsPlaying);
        Wait(1);
        Assert.Equal((true, false), (Hud.IsMasked, LevelManager.Instance!.IsPlaying));
        Hud.EndStory();
        Assert.Equal((false, true), (Hud.IsMasked, LevelManager.Instance!.IsPlaying));
    }

    /// <summary>Who gives the exercise back while a line is said need not wait for its end. A cleared field lifts no cover of others.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheEndOfALineLiftsACoverThatWasGivenBack(bool isFieldCleared)
    {
        OpenInLesson("Ducks_Part3_2");
        MyTurn();
        Hud.Cover();
        Hud.Speak(Hud.PlayAudioTips.Clip!);
        Hud.UiMaskImageState(false, false, isFieldCleared);
        Assert.True(Hud.IsMasked);
        WaitFor(static () => !Hud.PlayAudioTips.IsPlaying);
        Wait(0.1);
        Assert.Equal(isFieldCleared, Hud.IsMasked);
    }

    [Fact]
    public void AFieldThatIsClearedAsTheLineEndsLeavesNoCoverBehind()
    {
        OpenInLesson("Ducks_Part3_2");
        MyTurn();
        Hud.Cover();
        Hud.Speak(Hud.PlayAudioTips.Clip!);
        Hud.Uncover();
        Hud.PlayAudioTips.Stop();
        Hud.UiMaskImageState(false, false, isInputDelete: true);
        Wait(0.1);
        Assert.False(Hud.IsMasked);
    }
}
