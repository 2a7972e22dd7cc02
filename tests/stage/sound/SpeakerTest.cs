using Stage;

namespace Tests.Stage.Sound;

/// <summary>Who is heard when several want to speak.</summary>
public sealed class SpeakerTest : StageTest
{
    private static readonly Clip Line = Clip.Decode("line", Recording.Clip(1, _ => 0).ToWav())!;

    public SpeakerTest()
    {
        Show("""
            <Object name="Game"><With><SoundSource/></With></Object>
            <Object name="Page"><With><SoundSource/></With></Object>
            <Object name="Asks" visible="false"><With><Question/></With><Object name="Answer"><With><SoundSource/></With></Object></Object>
            <Object name="AsksBeneath" visible="false"><With><Question/></With></Object>
            """);
        Frames(1);
    }

    [Theory]
    [InlineData(1, 1, false, true)]
    [InlineData(1, 2, false, true)]
    [InlineData(2, 1, true, false)]
    public void ALineEndsTheOneBeforeUnlessThatMattersMore(int first, int second, bool firstIsHeard, bool secondIsHeard)
    {
        var (game, page) = (Speak("Game", first), Speak("Page", second));
        Frames(1);
        Assert.Equal((firstIsHeard, secondIsHeard), (game.IsPlaying, page.IsPlaying));
    }

    [Fact]
    public void AnEffectDisturbsNobody()
    {
        var game = Speak("Game");
        Find("Page").Get<SoundSource>()!.PlayOnce(Recording.Clip(1, _ => 0));
        Assert.True(game.IsPlaying);
    }

    [Fact]
    public void ALineEndsWithThePageThatItIsSpokenFor()
    {
        var source = Find("Game").Get<SoundSource>()!;
        source.SpeaksFor = Find("Page").Get<SoundSource>();
        Speak("Game");
        Frames(1);
        Assert.True(source.IsPlaying);
        Find("Page").Visible = false;
        Frames(1);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void WhileAQuestionWaitsOnlyItsPanelSpeaks()
    {
        var game = Speak("Game");
        Find("Asks").Get<Question>()!.Line = Line;
        Find("Asks").Visible = true;
        Frames(1);
        Assert.False(game.IsPlaying);
        Frames(70);
        Assert.False(Speak("Game").IsPlaying);
        Assert.True(Speak("Asks/Answer").IsPlaying);
        Find("Asks").Visible = false;
        Assert.True(Speak("Game").IsPlaying);
    }

    [Fact]
    public void AQuestionBeneathAnotherAsksWhenThatHasItsAnswer()
    {
        foreach (var panel in new[] { Find("Asks"), Find("AsksBeneath") })
        {
            panel.Get<Question>()!.Line = Line;
            panel.Visible = true;
        }
        Frames(1);
        var beneath = Find("AsksBeneath").Get<SoundSource>()!;
        Assert.False(beneath.IsPlaying);
        Find("Asks").Visible = false;
        Frames(1);
        Assert.True(beneath.IsPlaying);

        Frames(70);
        Find("Asks").Visible = true;
        Find("Asks").Visible = false;
        Frames(1);
        Assert.False(beneath.IsPlaying); // it has asked already
    }

    /// <summary>A page that covers others lets them talk on unheard, and takes the word from nobody there.</summary>
    [Fact]
    public void WhatIsNotHeardKeepsTheWordBeneath()
    {
        var game = Speak("Game");
        Engine.Silence(source => source == game);
        var page = Speak("Page");
        Frames(1);
        Assert.Equal((true, true), (game.IsPlaying, page.IsPlaying));
    }

    [Fact]
    public void AQuestionBeneathAnotherPageKeepsTheWordOnlyThere()
    {
        Find("Asks").Visible = true;
        Engine.Silence(source => Find("Asks").Holds(source.Object));
        Assert.True(Speak("Page").IsPlaying);
    }

    [Fact]
    public void APageThatIsHiddenAtOnceTakesTheWordFromNobody()
    {
        var game = Speak("Game");
        Speak("Page");
        Find("Page").Visible = false;
        Frames(1);
        Assert.True(game.IsPlaying);
    }

    private SoundSource Speak(string name, int rank = 1)
    {
        var source = Find(name).Get<SoundSource>()!;
        (source.Rank, source.Clip) = (rank, Line);
        source.Play();
        return source;
    }
}
