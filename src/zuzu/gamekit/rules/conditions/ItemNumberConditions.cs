/*
 * Conditions that compare a number of the selected item with a configured one. The concrete
 * classes supply only the getter; the int base fetches the item and passes both numbers to
 * GameConditionHelper.
 */
namespace Zuzu;

/// <summary>Compares a number of an item with one of its own.</summary>
public abstract class GameConditionGameItemContextSelectableTypeNumber<T>
    : GameConditionGameItemContextSelectableType where T : struct
{
    public GameConditionHelper.ComparisonType Comparison;
    public T Value;
}

public abstract class GameConditionGameItemContextSelectableTypeInt(Func<GameItem, int> actual)
    : GameConditionGameItemContextSelectableTypeNumber<int>
{
    /// <summary>
    /// A missing item gives false for every comparison, NotEqual included.
    /// </summary>
    public override bool Evaluate() =>
        GameItem is { } item && GameConditionHelper.CompareNumbers(actual(item), Comparison, Value);
}

public class GameConditionGameItemCoins() : GameConditionGameItemContextSelectableTypeInt(item => item.Coins);
public class GameConditionGameItemScore() : GameConditionGameItemContextSelectableTypeInt(item => item.Score);
