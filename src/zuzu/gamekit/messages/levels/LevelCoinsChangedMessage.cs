/*
 * Carries a level with its coins before and after, so a listener can work out the difference;
 * ToString names the level by number.
 */
namespace Zuzu;

/// <summary>The coins of a part changed.</summary>
public class LevelCoinsChangedMessage(Level level, int newCoins, int oldCoins) : BaseMessage
{
    public Level Level = level;
    public int NewCoins = newCoins;
    public int OldCoins = oldCoins;

    public override string ToString() => $"Level {Level.number}, New Coins {NewCoins}, Old Coins {OldCoins}";
}
