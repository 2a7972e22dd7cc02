/*
 * Carries the player before and after a selection; either may be null, so listeners must check
 * before they use one.
 */
namespace Zuzu;

/// <summary>Another course package was selected.</summary>
public class PlayerChangedMessage(Player? newPlayer, Player? oldPlayer) : BaseMessage
{
    public Player? NewPlayer = newPlayer;
    public Player? OldPlayer = oldPlayer;

    public override string ToString() => $"New Player {NewPlayer}, Old Player {OldPlayer}";
}
