using SkiaSharp;
using Stage;

namespace Tests.App;

/// <summary>The workshop's film in the player.</summary>
public sealed class FilmTest : AppTest
{
    private readonly Mixer mixer = new(live: false);
    private int ends;

    public FilmTest() => Settings = settings => settings with { Mixer = mixer };

    private VideoPlayer Player => Get<VideoPlayer>("Player");

    [Fact]
    public void AFilmIsSeenAndHeardByTheClockUntilItsEnd()
    {
        Open("gallery/Film");
        Player.Ended.Add(() => ends++);
        Visit.App.Engine.Clock.Scale = 0;
        Wait(1);
        var sound = new float[Mixer.Rate * 2];
        mixer.Fill(sound);
        Assert.InRange(sound.Max(), 0.05, 1);
        Assert.False(HasFifthApple());

        Wait(8.8);
        Assert.Equal((0, true), (ends, HasFifthApple()));
        Wait(1);
        Assert.Equal((1, false, true), (ends, Player.IsPlaying, HasFifthApple()));
        Assert.InRange(Player.Pictures, 238, 243);
    }

    [Fact]
    public void AFilmThatIsNotThereEndsAtOnceAndAStoppedOneNever()
    {
        Open("gallery/Film");
        Player.Ended.Add(() => ends++);
        Wait(0.2);
        Tap("Again");
        Player.Stop();
        Wait(11);
        Assert.Equal(0, ends);

        Player.Film = "nothing";
        Player.Play();
        Wait(0.05);
        Assert.Equal(1, ends);
    }

    private bool HasFifthApple()
    {
        using var screen = SKBitmap.Decode(Visit.Photograph());
        return screen.GetPixel(1187, 750) is { Red: > 200, Blue: < 100 };
    }
}
