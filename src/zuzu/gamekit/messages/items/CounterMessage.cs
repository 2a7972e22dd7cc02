namespace Zuzu;

/// <summary>An amount of one of an item's counters changed.</summary>
public abstract class CounterMessage<T>(GameItem gameItem, Counter counter, T newAmount, T oldAmount) : BaseMessage
{
    public GameItem GameItem = gameItem;
    public Counter Counter = counter;
    public T NewAmount = newAmount;
    public T OldAmount = oldAmount;

    public override string ToString() =>
        $"GameItem Type {GameItem.IdentifierBase}, GameItem Number {GameItem.number}, "
        + $"Counter {Counter.Configuration.Name}, New Amount {NewAmount}, Old Amount {OldAmount}";
}
