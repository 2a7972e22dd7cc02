namespace Zuzu;

/// <summary>The amount of a counter changed.</summary>
public class CounterIntAmountChangedMessage(GameItem gameItem, Counter counter, int oldAmount)
    : CounterMessage<int>(gameItem, counter, counter.IntAmount, oldAmount);
