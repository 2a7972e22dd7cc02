namespace Zuzu;

/// <summary>Compares a counter of an item, or the best that it ever held, with the amount that is of its kind.</summary>
public abstract class GameConditionGameItemContextSelectableTypeCounter(bool best) : GameConditionGameItemContextSelectableType
{
    public string Counter = "";
    public GameConditionHelper.ComparisonType Comparison;
    public int IntAmount;
    public float FloatAmount;

    public override bool Evaluate() => Context.CounterOf(GameItem, Counter, this) is { } counter && (counter.IsFloat
        ? GameConditionHelper.CompareNumbers(best ? counter.FloatAmountBest : counter.FloatAmount, Comparison, FloatAmount)
        : GameConditionHelper.CompareNumbers(best ? counter.IntAmountBest : counter.IntAmount, Comparison, IntAmount));
}

public class GameConditionGameItemCounterAmount() : GameConditionGameItemContextSelectableTypeCounter(best: false);
public class GameConditionGameItemCounterAmountBest() : GameConditionGameItemContextSelectableTypeCounter(best: true);
