using System.Numerics;

namespace Tests.Zuzu.Exercise;

public sealed class Canvas_Part3_2Test : ExerciseTest
{
    private const string Animals = "Canvas_Part3_2/TapBtnPanel/Tap/ToggleGroup";

    [Fact]
    public void EachRoundHasOneMoreToWakeAndOneThatLeaves()
    {
        OpenInLesson("Ducks_Part3_2");
        foreach (var count in new[] { 3, 4, 5 })
        {
            Wake(0, count);
            Answer($"{count}");
            Answer($"{count - 1}");
        }
        WaitFor(() => Lamps == 6);
    }

    [Fact]
    public void OnlyAWrongNumberIsAMistakeNotTooFewAwake()
    {
        OpenInLesson("Ducks_Part3_2");
        Wake(0, 2);
        HelpLeadsTo($"{Animals}/2");
        Answer("2");
        Wait(1);
        Assert.Empty(Mistakes);
        Wake(2, 1);
        Answer("2");
        Assert.Equal(["第0题填写式子错误"], Mistakes);
        Assert.Equal(0, Lamps);
        Answer("3");
        WaitFor(() => Lamps == 1);
    }

    /// <summary>The press itself is silent. A child that does nothing then is led to the animals, never to the submit button.</summary>
    [Fact]
    public void AWrongNumberAwakeLeadsToTheAnimals()
    {
        OpenInLesson("Ducks_Part3_2");
        Wake(0, 2);
        Answer("2");
        Wait(1);
        Assert.Equal(("", false), (Read("Canvas_Part3_2/NumPanel/InputNumber/Cell5/InputFieldGroup/0/Slot/Text"), Hud.IsMasked));
        Wait(3);
        Assert.True(Hud.PlayAudioTips.IsPlaying);
        var asleep = Find($"{Animals}/2").ScreenAt;
        WaitFor(() => Hud.Trans_GuideFinger.Showing && Vector2.Distance(Hud.Trans_GuideFinger.ScreenAt, asleep) < 5);
        for (var seconds = 0; seconds < 20; seconds++)
        {
            Wait(1);
            Assert.False(Hud.IsBeginSubmitGuide);
        }
        Wake(2, 1);
        Answer("3");
        WaitFor(() => Lamps == 1);
    }

    private void Wake(int first, int count)
    {
        MyTurn();
        for (var animal = first; animal < first + count; animal++)
            Tap($"{Animals}/{animal}");
    }
}
