namespace Zuzu;

/// <summary>A question about how the game stands. About an item or a counter that is not there the answer is no.</summary>
public abstract class GameCondition : GameRule
{
    /// <summary>The classes of the messages after which the answer may be another.</summary>
    public virtual IReadOnlyList<Type> GetTriggerMessages() => [typeof(UpdateMessage)];

    public abstract bool Evaluate();
}

/// <summary>Asks whether something is so, or whether it is not.</summary>
public abstract class GameConditionBool : GameCondition
{
    public bool Value = true;
}

/// <summary>Compares a number of the game with one of its own.</summary>
public abstract class GameConditionNumber<T> : GameCondition where T : struct
{
    public GameConditionHelper.ComparisonType Comparison;
    public T Value;

    protected abstract T? Actual { get; }
}

public abstract class GameConditionInt : GameConditionNumber<int>
{
    public override bool Evaluate() => Actual is { } actual && GameConditionHelper.CompareNumbers(actual, Comparison, Value);
}

public abstract class GameConditionFloat : GameConditionNumber<float>
{
    public override bool Evaluate() => Actual is { } actual && GameConditionHelper.CompareNumbers(actual, Comparison, Value);
}
