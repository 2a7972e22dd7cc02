namespace Zuzu;

/// <summary>Shows on a component beside it how far a counter is between its limits.</summary>
public abstract class SetFromCounterNormalisedAmount<TC> : GameItemContextBaseSelectableTypeRunnableCounter where TC : class
{
    public override void RunMethod(bool isStart = true)
    {
        if (CounterReference is { } counter && Beside<TC>() is { } component)
            AssignAmount(component, counter.GetNormalisedAmount());
    }

    protected abstract void AssignAmount(TC component, float normalisedAmount);
}
