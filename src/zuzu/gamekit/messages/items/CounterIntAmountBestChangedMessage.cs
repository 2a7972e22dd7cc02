namespace Zuzu;

/// <summary>The best amount of a counter changed.</summary>
public class CounterIntAmountBestChangedMessage(GameItem gameItem, Counter counter, int oldAmount)
    : CounterMessage<int>(gameItem, counter, counter.IntAmountBest, oldAmount);
