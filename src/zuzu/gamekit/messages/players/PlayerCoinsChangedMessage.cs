/*
 * Carries a player with the coins before and after; ToString gives only the two amounts and leaves
 * the player out.
 */
namespace Zuzu;

/// <summary>The player's coins changed.</summary>
public class PlayerCoinsChangedMessage(Player player, int newCoins, int oldCoins) : BaseMessage
{
    public Player Player = player;
    public int NewCoins = newCoins;
    public int OldCoins = oldCoins;

    public override string ToString() => $"New Coins {NewCoins}, Old Coins {OldCoins}";
}
