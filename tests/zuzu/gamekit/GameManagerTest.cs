using Stage;
using Tests.Stage.Sound;
using Zuzu;

namespace Tests.Zuzu.GameKit;

public class GameManagerTest : KitTest
{
    [Theory]
    [InlineData("pause")]
    [InlineData("quit")]
    [InlineData("end")]
    public void What_a_child_reached_is_on_the_disk_when_the_app_goes_to_sleep_or_ends(string how)
    {
        Solve(PartOf(Open(Lesson(11, Part(1))), 1101));
        Game.BackGroundAudioVolume = 0.25f;

        if (how != "end")
            Engine.Current.Tell(how == "quit" ? static component => component.OnQuit() : static component => component.OnPause(true));
        Start(stopped: how != "end");

        Assert.Equal(3, PartOf(Open(Lesson(11, Part(1))), 1101).HighScore);
        Assert.Equal((0.25f, 2), (Game.BackGroundAudioVolume, Game.TimesGamePlayed));
    }

    [Fact]
    public void Short_sounds_are_all_heard_at_once()
    {
        var clip = Recording.Clip(1, static _ => 0);
        var before = Game.EffectAudioSources.Count;

        for (var i = 0; i <= before; i++)
            Game.PlayEffect(clip);

        Assert.All(Game.EffectAudioSources, source => Assert.True(source.IsPlaying));
        Assert.Equal(before + 1, Game.EffectAudioSources.Count);
        Assert.False(Game.BackGroundAudioSource!.IsPlaying);
    }

    [Fact]
    public void A_second_manager_makes_way_for_the_first()
    {
        var first = Game;
        var second = Engine.Current.Library.Template("GameScope_New").Copy();
        Frames(1);

        Assert.True(second.Removed);
        Assert.Same(first, GameManager.Instance);
    }
}
