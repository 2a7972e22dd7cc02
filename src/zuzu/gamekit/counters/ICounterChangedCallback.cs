namespace Zuzu;

/// <summary>Hears of every change of its counters, with the amount before.</summary>
public interface ICounterChangedCallback
{
    void CounterIntAmountChanged(Counter counter, int oldAmount);
    void CounterIntAmountBestChanged(Counter counter, int oldAmount);
    void CounterFloatAmountChanged(Counter counter, float oldAmount);
    void CounterFloatAmountBestChanged(Counter counter, float oldAmount);
}
