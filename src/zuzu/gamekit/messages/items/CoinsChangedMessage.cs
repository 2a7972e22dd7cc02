namespace Zuzu;

/// <summary>The coins of an item changed whose kind has no message of its own.</summary>
public class CoinsChangedMessage(GameItem gameItem, int newCoins, int oldCoins) : GameItemMessage(gameItem)
{
    public int NewCoins = newCoins;
    public int OldCoins = oldCoins;

    protected override string Change => $"New Coins {NewCoins}, Old Coins {OldCoins}";
}
