/*
 * Ties the listeners that a subclass names to one of three spans of a component's life. Each start
 * hook passes its own option to Subscribe, which acts only when that is the chosen one, so
 * handlers are added at one kind of moment. SubscribeType must stay the same between adding and
 * removing, or the wrong hook removes them.
 */
using System.Reflection;
using Stage;

namespace Zuzu;

/// <summary>Listens to the game manager for a part of its life.</summary>
public abstract class MessageSubscriber : Component
{
    public SubscribeTypeOptions SubscribeType;

    /// <summary>
    /// The attribute gives only the starting value, WhileEnabled without one; the field can be set
    /// afterwards.
    /// </summary>
    protected MessageSubscriber() =>
        SubscribeType = GetType().GetCustomAttribute<RunOnMessageAttribute>()?.SubscribeType
            ?? SubscribeTypeOptions.SubscribeWhileEnabled;

    private protected abstract (Type Message, MessageListenerDelegate Handler)[] Listeners { get; }

    protected override void OnCreated() => Subscribe(SubscribeTypeOptions.SubscribeFromCreationToDestruction);

    protected override void OnFirstFrame() => Subscribe(SubscribeTypeOptions.SubscribeFromFirstFrameToDestruction);

    protected override void OnShown() => Subscribe(SubscribeTypeOptions.SubscribeWhileEnabled);

    protected override void OnHidden()
    {
        if (SubscribeType == SubscribeTypeOptions.SubscribeWhileEnabled)
            Unsubscribe();
    }

    protected override void OnRemoved()
    {
        if (SubscribeType != SubscribeTypeOptions.SubscribeWhileEnabled)
            Unsubscribe();
    }

    private void Subscribe(SubscribeTypeOptions now)
    {
        if (SubscribeType == now)
            Array.ForEach(Listeners, static each => GameManager.SafeAddListener(each.Message, each.Handler));
    }

    /// <summary>
    /// Listeners may build new delegates at each reading; removal still works, because delegates
    /// with the same target and method are equal.
    /// </summary>
    private void Unsubscribe() =>
        Array.ForEach(Listeners, static each => GameManager.SafeRemoveListener(each.Message, each.Handler));
}
