namespace Zuzu;

/// <summary>Does something whenever a message of a class comes from the game manager.</summary>
public abstract class RunOnMessage<T> : MessageSubscriber where T : BaseMessage
{
    private protected override (Type, MessageListenerDelegate)[] Listeners => [(typeof(T), MessageListener)];

    /// <summary>Acts on the message; true when it took it.</summary>
    public abstract bool RunMethod(T message);

    public bool MessageListener(BaseMessage message) => RunMethod((T)message);
}

/// <summary>The same for two classes.</summary>
public abstract class RunOnMessage<T1, T2> : MessageSubscriber where T1 : BaseMessage where T2 : BaseMessage
{
    private protected override (Type, MessageListenerDelegate)[] Listeners =>
        [(typeof(T1), MessageListener1), (typeof(T2), MessageListener2)];

    public abstract bool RunMethod(T1 message);

    public abstract bool RunMethod(T2 message);

    public bool MessageListener1(BaseMessage message) => RunMethod((T1)message);

    public bool MessageListener2(BaseMessage message) => RunMethod((T2)message);
}
