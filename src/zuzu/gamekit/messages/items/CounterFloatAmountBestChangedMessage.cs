namespace Zuzu;

/// <summary>The best amount of a counter changed.</summary>
public class CounterFloatAmountBestChangedMessage(GameItem gameItem, Counter counter, float oldAmount)
    : CounterMessage<float>(gameItem, counter, counter.FloatAmountBest, oldAmount);
