/*
 * Redraws a display whenever the counter it shows changes. While the component is shown it listens
 * for whole and real changes, and each handler compares the message's counter with the one that
 * CounterReference looks up at that moment. A match goes through Follow to RunMethod, which
 * subclasses supply; the first drawing comes from OnFirstFrame in the base class.
 */
namespace Zuzu;

/// <summary>Shows a counter of a game item, as it is at every moment.</summary>
public abstract class GameItemContextBaseSelectableTypeRunnableCounter : GameItemContextBaseSelectableTypeRunnable
{
    /// <summary>The name of the counter: "Score", "Coins" and so on.</summary>
    public string Counter = "Score";

    public Counter? CounterReference => Context.CounterOf(GameItem, Counter, this);

    public bool CounterIntChangedHandler(BaseMessage message) =>
        Follow(message is CounterIntAmountChangedMessage change && change.Counter == CounterReference);

    public bool CounterFloatChangedHandler(BaseMessage message) =>
        Follow(message is CounterFloatAmountChangedMessage change && change.Counter == CounterReference);

    /// <summary>
    /// Both kinds are listened for, since only the counter's configuration decides which of them it
    /// reports.
    /// </summary>
    protected override void OnShown()
    {
        GameManager.SafeAddListener<CounterIntAmountChangedMessage>(CounterIntChangedHandler);
        GameManager.SafeAddListener<CounterFloatAmountChangedMessage>(CounterFloatChangedHandler);
    }

    protected override void OnHidden()
    {
        GameManager.SafeRemoveListener<CounterIntAmountChangedMessage>(CounterIntChangedHandler);
        GameManager.SafeRemoveListener<CounterFloatAmountChangedMessage>(CounterFloatChangedHandler);
    }

    /// <summary>
    /// The answer is true even when the message concerned another counter.
    /// </summary>
    private bool Follow(bool isMeant)
    {
        if (isMeant)
            RunMethod(isStart: false);
        return true;
    }
}
