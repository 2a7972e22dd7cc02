using Stage;

namespace Tests.Stage.Sound;

public sealed class SoundSourceTest : StageTest
{
    private static readonly Clip Second = Recording.Clip(1, _ => 0);

    [Theory]
    [InlineData(1, 60)]
    [InlineData(2, 30)]
    [InlineData(0.5, 120)]
    public void ASoundEndsWithItsLengthWhateverGameTimeDoes(float pitch, int frames)
    {
        Engine.Clock.Scale = 0;
        var source = Play(pitch);
        Frames(frames - 1);
        Assert.True(source.IsPlaying);
        Frames(1);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void APausedSoundGoesOnWhereItWas()
    {
        var source = Play();
        Frames(30);
        source.Pause();
        Frames(100);
        Assert.False(source.IsPlaying);
        Assert.Equal(0.5, source.Position, 0.001);

        source.Play();
        source.Pitch = 0.5f;
        Frames(30);
        Assert.Equal(0.75, source.Position, 0.001);

        source.Clip = Second;
        source.Play();
        Assert.Equal(0, source.Position);
    }

    [Fact]
    public void ALoopThatIsSwitchedOffPlaysItsLastRoundToTheEnd()
    {
        var source = Play();
        source.Loop = true;
        Frames(150);
        source.Loop = false;
        Frames(29);
        Assert.True(source.IsPlaying);
        Frames(1);
        Assert.False(source.IsPlaying);

        source.Loop = true;
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void AnExtraSoundLeavesTheMainOneAlone()
    {
        var source = Play();
        Frames(30);
        source.PlayOnce(Second);
        Assert.Equal(0.5, source.Position, 0.001);
        Frames(45);
        Assert.True(source.IsPlaying);
        Frames(15);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void AVoiceSpeaksWhileItsObjectIsShown()
    {
        Start(("scenes/talk.xml", """
            <Scene name="talk"><SoundSource name="tip" clip="tone" playOnShow="true" loop="true" volume="0.5" visible="false"/></Scene>
            """));
        Engine.Library.Add(Shelf.Folder("stage/sound"));
        Engine.Scenes.Load("talk");
        Frames(1);
        var tip = Engine.Scenes.FindPath("tip")!;
        var source = tip.Get<SoundSource>()!;
        source.Play();
        Assert.False(source.IsPlaying);
        tip.Visible = true;
        Assert.True(source.IsPlaying);
        Assert.True(tip.Copy().Get<SoundSource>()!.IsPlaying);
        tip.Visible = false;
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void AMissingOrBrokenSoundIsEmptyAndReportedOnce()
    {
        Start(("sounds/broken.ogg", "OggS and nothing else"));
        var reports = new List<string>();
        Engine.Library.OnMiss += reports.Add;
        foreach (var name in new[] { "broken", "missing", "broken", "missing" })
            Assert.Equal(0, Engine.Library.Clip(name).Length);
        Assert.Equal(2, reports.Count);

        var source = Play(clip: Engine.Library.Clip("broken"));
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void ASoundThatBreaksOffLeavesTheOthersPlaying()
    {
        var reports = new List<string>();
        Engine.Library.OnMiss += reports.Add;
        var file = File.ReadAllBytes("stage/sound/sounds/tone.ogg");
        file.AsSpan(100, 2000).Clear();
        var broken = Engine.Library.Clip("broken", file);
        Assert.Equal(0.25, broken.Length);

        var mixer = new Mixer(live: false);
        mixer.Add(new Voice(broken, () => 0));
        mixer.Add(new Voice(Recording.Clip(1, _ => 0.5), () => 0));
        mixer.Add(new Voice(broken, () => 0));
        Assert.Equal(0.5, mixer.Listen(0.1)[^1], 0.001);
        Assert.Single(reports);
    }

    private SoundSource Play(float pitch = 1, Clip? clip = null)
    {
        var source = Engine.Scenes.Make("source").Add<SoundSource>();
        source.Clip = clip ?? Second;
        source.Pitch = pitch;
        source.Play();
        return source;
    }
}
