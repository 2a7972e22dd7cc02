namespace Zuzu;

/// <summary>The amount of a counter changed.</summary>
public class CounterFloatAmountChangedMessage(GameItem gameItem, Counter counter, float oldAmount)
    : CounterMessage<float>(gameItem, counter, counter.FloatAmount, oldAmount);
