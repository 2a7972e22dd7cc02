namespace Zuzu;

/// <summary>The coins of an item changed whose kind has no message of its own.</summary>
public class CoinsChangedMessage(GameItem gameItem, int newCoins, int oldCoins) : BaseMessage
{
    public GameItem GameItem = gameItem;
    public int NewCoins = newCoins;
    public int OldCoins = oldCoins;

    public override string ToString() => $"GameItem Type {GameItem.IdentifierBase}, GameItem Number {GameItem.number}, New Coins {NewCoins}, Old Coins {OldCoins}";
}
