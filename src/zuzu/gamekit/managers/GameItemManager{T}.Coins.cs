/*
 * Works out which items coins can open, how many coins are missing and which item an attempt goes
 * for. Only items for sale count: those that coins open and that were not open from the start. The
 * random modes go by the cheapest locked item and draw among the affordable ones, while NextLocked
 * goes by the order of the list. Nothing here spends coins or opens an item; that is left to the
 * caller.
 */
using Stage;

namespace Zuzu;

// Which items coins can open.
public partial class GameItemManager<T, TParent>
{
    public List<T> CoinUnlockableItems(int currentValue, bool lockedOnly) =>
        [.. Items.Where(item => IsForSale(item) && item.ValueToUnlock <= currentValue && !(lockedOnly && item.IsUnlocked))];

    public List<T> UnlockableItems(int currentValue, bool lockedOnly) => CoinUnlockableItems(currentValue, lockedOnly);

    public T? FirstCoinUnlockableItem(int currentValue, bool lockedOnly) => CoinUnlockableItems(currentValue, lockedOnly).FirstOrDefault();

    public bool HasMoreLockedCoinUnlockableItems() => NextLocked != null;

    /// <summary>The price of the cheapest locked item; -1 when there is none.</summary>
    public int MinimumCoinsNeededToUnlock()
    {
        // The first locked item only gives the loop a start value; without one the loop finds
        // nothing either, and -1 stays.
        var least = NextLocked?.ValueToUnlock ?? -1;
        foreach (var item in Items)
            if (IsLocked(item))
                least = Math.Min(least, item.ValueToUnlock);
        return least;
    }

    public int MinimumValueToUnlock() => MinimumCoinsNeededToUnlock();

    /// <summary>How many coins are missing for the cheapest locked item; -1 when there is none.</summary>
    public int ExtraCoinsNeededToUnlock(int currentValue) =>
        NextLocked == null ? -1 : Math.Max(0, MinimumCoinsNeededToUnlock() - currentValue);

    public int ExtraValueNeededToUnlock(int currentValue) => ExtraCoinsNeededToUnlock(currentValue);

    /// <summary>
    /// With locked prices 30 and 10 in that order and 20 coins, the random modes may try, as 10 is
    /// affordable, but NextLocked may not, as 30 comes first. When nothing is locked, -1 or a
    /// comparison with null makes the answer false.
    /// </summary>
    public bool CanTryCoinUnlocking(GameItemManager.UnlockModeType unlockMode, int coins) => unlockMode switch
    {
        GameItemManager.UnlockModeType.RandomAll or GameItemManager.UnlockModeType.RandomLocked => ExtraCoinsNeededToUnlock(coins) == 0,
        GameItemManager.UnlockModeType.NextLocked => coins >= NextLocked?.ValueToUnlock,
        _ => false,
    };

    /// <summary>The item that the coins go for. After too many draws of open items only locked ones are drawn.</summary>
    public T? GetItemToTryCoinUnlocking(
        GameItemManager.UnlockModeType unlockMode, int coins, int failedUnlockAttempts, int maxFailedUnlocks)
    {
        switch (unlockMode)
        {
            case GameItemManager.UnlockModeType.RandomAll or GameItemManager.UnlockModeType.RandomLocked:
                // With a maximum of 3, RandomAll can draw open items until failedUnlockAttempts is
                // 3.
                var lockedOnly = unlockMode == GameItemManager.UnlockModeType.RandomLocked || failedUnlockAttempts >= maxFailedUnlocks;
                var candidates = CoinUnlockableItems(coins, lockedOnly);
                return candidates.Count == 0 ? null : candidates[Engine.Luck.Next(candidates.Count)];
            case GameItemManager.UnlockModeType.NextLocked:
                return coins >= NextLocked?.ValueToUnlock ? NextLocked : null;
            default:
                return null;
        }
    }

    /// <summary>
    /// First in the order of the list, not the cheapest.
    /// </summary>
    private T? NextLocked => Array.Find(Items, static item => IsLocked(item));

    private static bool IsForSale(T item) => item.startunlocked != 1 && item.UnlockWithCoins;

    private static bool IsLocked(T item) => IsForSale(item) && !item.IsUnlocked;
}
