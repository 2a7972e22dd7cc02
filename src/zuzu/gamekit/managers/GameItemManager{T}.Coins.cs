namespace Zuzu;

// Which items coins can open.
public partial class GameItemManager<T, TParent>
{
    public List<T> CoinUnlockableItems(int currentValue, bool lockedOnly) =>
        [.. Items.Where(item => item.startunlocked != 1 && item.UnlockWithCoins && item.ValueToUnlock <= currentValue
            && !(lockedOnly && item.IsUnlocked))];

    public List<T> UnlockableItems(int currentValue, bool lockedOnly) => CoinUnlockableItems(currentValue, lockedOnly);

    public T? FirstCoinUnlockableItem(int currentValue, bool lockedOnly) => CoinUnlockableItems(currentValue, lockedOnly).FirstOrDefault();

    public bool HasMoreLockedCoinUnlockableItems() => Locked.Count > 0;

    /// <summary>The price of the cheapest locked item; -1 when there is none.</summary>
    public int MinimumCoinsNeededToUnlock() => Locked.Select(static item => item.ValueToUnlock).DefaultIfEmpty(-1).Min();

    public int MinimumValueToUnlock() => MinimumCoinsNeededToUnlock();

    /// <summary>How many coins are missing for the cheapest locked item; -1 when there is none.</summary>
    public int ExtraCoinsNeededToUnlock(int currentValue) =>
        Locked.Count == 0 ? -1 : Math.Max(0, MinimumCoinsNeededToUnlock() - currentValue);

    public int ExtraValueNeededToUnlock(int currentValue) => ExtraCoinsNeededToUnlock(currentValue);

    public bool CanTryCoinUnlocking(GameItemManager.UnlockModeType unlockMode, int coins) => unlockMode switch
    {
        GameItemManager.UnlockModeType.RandomAll or GameItemManager.UnlockModeType.RandomLocked => ExtraCoinsNeededToUnlock(coins) == 0,
        GameItemManager.UnlockModeType.NextLocked => Locked is [var next, ..] && coins >= next.ValueToUnlock,
        _ => false,
    };

    /// <summary>The item that the coins go for. After too many draws of open items only locked ones are drawn.</summary>
    public T? GetItemToTryCoinUnlocking(
        GameItemManager.UnlockModeType unlockMode, int coins, int failedUnlockAttempts, int maxFailedUnlocks)
    {
        switch (unlockMode)
        {
            case GameItemManager.UnlockModeType.RandomAll or GameItemManager.UnlockModeType.RandomLocked:
                var lockedOnly = unlockMode == GameItemManager.UnlockModeType.RandomLocked || failedUnlockAttempts >= maxFailedUnlocks;
                var candidates = CoinUnlockableItems(coins, lockedOnly);
                return candidates.Count == 0 ? null : candidates[Random.Shared.Next(candidates.Count)];
            case GameItemManager.UnlockModeType.NextLocked:
                return Locked is [var next, ..] && coins >= next.ValueToUnlock ? next : null;
            default:
                return null;
        }
    }

    private List<T> Locked => CoinUnlockableItems(int.MaxValue, lockedOnly: true);
}
