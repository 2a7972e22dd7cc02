/*
 * Each flag switches on one condition, and with all of them off neither method ever ends the part.
 * OnFrame asks IsLost first, so a loss beats a win in the same frame.
 */
namespace Zuzu;

/// <content>Ways in which a part can end without its exercise saying so. Scenes choose them.</content>
public partial class LevelManager
{
    public bool GameOverWhenLivesIsZero;
    public bool GameOverWhenHealthIsZero;
    public bool GameOverWhenTargetTimeReached;
    public bool GameWonWhenAllStarsGot;
    public bool GameWonWhenTargetScoreReached;
    public bool GameWonWhenTargetCoinsReached;

    /// <summary>
    /// Without a player, lives and health cannot lose.
    /// </summary>
    private bool IsLost() =>
        GameOverWhenLivesIsZero && GameManager.Instance?.Player?.Lives == 0
        || GameOverWhenHealthIsZero && GameManager.Instance?.Player is { Health: var health } && (health < 0 || Nearly.Equal(health, 0))
        || GameOverWhenTargetTimeReached && SecondsRunning >= Level!.TimeTarget;

    /// <summary>
    /// Stars complete from the start do not win at once: StarsWon must differ from StartStarsWon.
    /// </summary>
    private bool IsWon() =>
        GameWonWhenAllStarsGot && Level!.StarsWon != StartStarsWon && Enumerable.Range(1, Level.StarTotalCount).All(Level.IsStarWon)
        || GameWonWhenTargetScoreReached && Level!.Score >= Level.scoretarget
        || GameWonWhenTargetCoinsReached && Level!.Coins >= Level.CoinTarget;
}
