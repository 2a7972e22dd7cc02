namespace Zuzu;

/// <summary>An amount of one of an item's counters changed.</summary>
public abstract class CounterMessage<T>(GameItem gameItem, Counter counter, T newAmount, T oldAmount) : GameItemMessage(gameItem)
{
    public Counter Counter = counter;
    public T NewAmount = newAmount;
    public T OldAmount = oldAmount;

    protected override string Change => $"Counter {Counter.Configuration.Name}, New Amount {NewAmount}, Old Amount {OldAmount}";
}
