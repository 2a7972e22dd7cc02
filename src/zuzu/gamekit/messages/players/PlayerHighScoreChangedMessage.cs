/*
 * Carries a player with the best score before and after; ToString gives only the two scores, so
 * the player has to be read from the field.
 */
namespace Zuzu;

/// <summary>The player's best score changed.</summary>
public class PlayerHighScoreChangedMessage(Player player, int newHighScore, int oldHighScore) : BaseMessage
{
    public Player Player = player;
    public int NewHighScore = newHighScore;
    public int OldHighScore = oldHighScore;

    public override string ToString() => $"New High Score {NewHighScore}, Old High Score {OldHighScore}";
}
