/*
 * Runs a single part under a LevelManager and checks how it counts lost points and time, and when
 * it ends. Begin opens a lesson if none is given, makes the manager and starts it, so it has to
 * come before any use of run. The tests then change the level or the manager by hand, let frames
 * pass, and look at the manager, the engine's clock or the LevelEndedMessage.
 */
using Stage;
using Zuzu;

namespace Tests.Zuzu.GameKit;

public class LevelManagerTest : KitTest
{
    private LevelManager run = null!;

    /// <summary>
    /// Ten wrong answers to one question cost 3 points, not 10. LostPoint7 and LostPoint9 can each
    /// add one more: 3 + 1 + 1 = 5.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 1)]
    [InlineData(0, 0, 10, 3)]
    [InlineData(1, 0, 10, 4)]
    [InlineData(1, 1, 10, 5)]
    public void Wrong_answers_to_a_question_cost_less_and_less(int seventh, int ninth, int answers, int points)
    {
        Begin();
        (run.Level!.LostPoint7, run.Level.LostPoint9) = (seventh, ninth);

        for (var i = 0; i < answers; i++)
            run.AddWrongAnswer("3 + 4");

        Assert.Equal(points, run.LostPoint);
    }

    /// <summary>
    /// Sixty frames are one second, and two seconds pass in all. Without an earlier best (0) both
    /// are stored; against an earlier 5 the one second with IsPlaying set is taken; 0.5 is shorter
    /// already and stays.
    /// </summary>
    [Theory]
    [InlineData(0, true, 2)]
    [InlineData(5, true, 1)]
    [InlineData(0.5f, true, 0.5f)]
    [InlineData(0, false, 2)]
    public void The_best_time_is_the_shortest_in_which_the_child_played(float before, bool plays, float best)
    {
        Begin();
        run.Level!.TimeBest = before;
        run.IsPlaying = plays;
        Frames(60);
        run.IsPlaying = false;
        Frames(60);

        run.EndLevel(true);

        Assert.Equal(best, run.Level.TimeBest, 0.05);
    }

    [Fact]
    public void A_part_ends_once_and_not_while_it_is_paused()
    {
        var ends = 0;
        Begin();
        // A listener must return a bool, so the expression counts and answers true in one go.
        GameManager.SafeAddListener<LevelEndedMessage>(_ => ++ends > 0);

        run.PauseLevel(showPauseDialog: false);
        run.GameOver(true, 60);
        Frames(10);
        Assert.Equal((0, 0.0), (ends, Engine.Current.Clock.Scale));

        run.ResumeLevel();
        run.GameOver(true, 60);
        run.GameOver(true, 60);
        // Starting again after the end does not reopen the part: the next GameOver sends no second
        // message, and TimesLevelsPlayed stays at 1.
        run.StartLevel();
        run.GameOver(true, 60);
        Frames(1);
        Assert.Equal((1, 1.0), (ends, Engine.Current.Clock.Scale));
        Assert.Equal(1, Game.TimesLevelsPlayed);
    }

    [Fact]
    public void A_part_that_is_left_while_it_is_paused_does_not_stop_the_next_page()
    {
        Begin();
        run.PauseLevel(showPauseDialog: false);
        // Pausing set the shared clock to 0. Removing the manager has to set it back at once, as
        // no frame runs before the check.
        run.Object.RemoveNow();
        Assert.Equal(1, Engine.Current.Clock.Scale);
    }

    [Theory]
    [InlineData(0b00000, 0b11111, true)]
    [InlineData(0b00000, 0b01111, false)]
    [InlineData(0b11111, 0b11111, false)]
    public void All_stars_win_a_part_that_asks_for_them(int before, int now, bool won)
    {
        var part = PartOf(Open(Lesson(11, Part(1))), 1101);
        // Has to be set before Begin: a part that starts with its five stars is not won by having
        // them.
        part.StarsWon = before;
        Begin(part);
        run.GameWonWhenAllStarsGot = true;
        run.ShowGameOverDialogDelay = 60;

        part.StarsWon = now;
        Frames(1);

        Assert.Equal(won, run.IsLevelFinished);
    }

    /// <summary>
    /// The target is 3 points and the time is up at 10 seconds. At 9.5 the two frames stay below
    /// the limit, so 3 points win; at 10.0 the time goes first and even 3 points lose. Null means
    /// that no end was told.
    /// </summary>
    [Theory]
    [InlineData(2, 9.5, null)]
    [InlineData(3, 9.5, true)]
    [InlineData(2, 10.0, false)]
    [InlineData(3, 10.0, false)]
    public void A_part_is_won_by_its_points_unless_its_time_is_up(int score, double seconds, bool? won)
    {
        bool? told = null;
        Begin();
        GameManager.SafeAddListener<LevelEndedMessage>(message => (told = ((LevelEndedMessage)message).Won) != null);
        run.GameWonWhenTargetScoreReached = run.GameOverWhenTargetTimeReached = true;
        run.ShowGameOverDialogDelay = 60;

        (run.Level!.Score, run.SecondsRunning) = (score, seconds);
        Frames(2);

        Assert.Equal(won, told);
    }

    private void Begin(Level? part = null)
    {
        // A caller that passes a part has opened its lesson already; opening another here would
        // replace it.
        if (part == null)
            Open(Lesson(11, Part(1)));
        Frames(2);
        run = Engine.Current.Scenes.Make("part").Add<LevelManager>();
        run.StartLevel();
    }
}
