/*
 * Carries a player with the score before and after; ToString gives only the two scores and leaves
 * the player out.
 */
namespace Zuzu;

/// <summary>The player's score changed.</summary>
public class PlayerScoreChangedMessage(Player player, int newScore, int oldScore) : BaseMessage
{
    public Player Player = player;
    public int NewScore = newScore;
    public int OldScore = oldScore;

    public override string ToString() => $"New Score {NewScore}, Old Score {OldScore}";
}
