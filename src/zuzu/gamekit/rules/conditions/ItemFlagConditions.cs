/*
 * Conditions that put a yes-or-no question to the selected item. Each concrete class hands its
 * test to the shared base, whose Evaluate runs it on the item and compares the answer with Value.
 */
namespace Zuzu;

/// <summary>Asks whether something is so of an item, or whether it is not.</summary>
public abstract class GameConditionGameItemContextSelectableTypeBool(Func<GameItem, bool> isSo)
    : GameConditionGameItemContextSelectableType
{
    /// <summary>
    /// False asks for the opposite, but a missing item gives false either way.
    /// </summary>
    public bool Value = true;

    public override bool Evaluate() => GameItem is { } item && isSo(item) == Value;
}

public class GameConditionGameItemUnlocked() : GameConditionGameItemContextSelectableTypeBool(item => item.IsUnlocked);

public class GameConditionGameItemCanUnlockWithCompletion()
    : GameConditionGameItemContextSelectableTypeBool(item => item.UnlockWithCompletion);

public class GameConditionGameItemCanUnlockWithCoins()
    : GameConditionGameItemContextSelectableTypeBool(item => item.UnlockWithCoins)
{
    public override IReadOnlyList<Type> GetTriggerMessages() => [];
}

/// <summary>
/// Exactly enough coins will do. Without a player the comparison with null is false, so the
/// condition then holds only if Value is false.
/// </summary>
public class GameConditionGameItemPlayerHasCoinsToUnlock() : GameConditionGameItemContextSelectableTypeBool(
    item => item.UnlockWithCoins && GameManager.Instance?.Player?.Coins >= item.ValueToUnlock)
{
    public override IReadOnlyList<Type> GetTriggerMessages() => [];
}
