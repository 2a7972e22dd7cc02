namespace Zuzu;

/// <summary>Does something to a counter, with the amount that is of its kind. It keeps the counter that it found first.</summary>
public abstract class GameActionGameItemContextSelectableTypeCounter(Action<Counter, int, float> deed)
    : GameActionGameItemContextSelectableType
{
    public string Counter = "";
    public int IntAmount;
    public float FloatAmount;

    public Counter? CounterReference { get; private set; }

    protected override void Initialise() => CounterReference = Context.CounterOf(GameItem, Counter, this);

    protected override void Execute(bool isStart)
    {
        if (GameItem is { } item && (CounterReference ??= Context.CounterOf(item, Counter, this)) is { } counter)
            deed(counter, IntAmount, FloatAmount);
    }
}

public class GameActionGameItemChangeCounterAmount() : GameActionGameItemContextSelectableTypeCounter(
    (counter, whole, real) => counter.Set(counter.IntAmount + whole, counter.FloatAmount + real));

public class GameActionGameItemSetCounterAmount() : GameActionGameItemContextSelectableTypeCounter(
    (counter, whole, real) => counter.Set(whole, real));
