namespace Zuzu;

/// <summary>Brings messages to the handlers of their class, at once or from a queue.</summary>
public class Messenger
{
    private readonly Dictionary<string, MessageHandlers> _listeners = [];
    private readonly Queue<BaseMessage> _messageQueue = new();

    public void AddListener<T>(MessageListenerDelegate handler) where T : BaseMessage => AddListener(typeof(T), handler);

    public void AddListener(Type messageType, MessageListenerDelegate handler)
    {
        if (!_listeners.TryGetValue(messageType.Name, out var handlers))
            _listeners[messageType.Name] = handlers = new();
        handlers.Add(handler);
    }

    public void RemoveListener<T>(MessageListenerDelegate handler) where T : BaseMessage => RemoveListener(typeof(T), handler);

    public void RemoveListener(Type messageType, MessageListenerDelegate handler) =>
        _listeners.GetValueOrDefault(messageType.Name)?.Remove(handler);

    /// <summary>Delivers the message now; false when nobody ever listened.</summary>
    public bool TriggerMessage(BaseMessage message)
    {
        if (!_listeners.TryGetValue(message.Name, out var handlers))
            return false;
        handlers.Call(message);
        return true;
    }

    /// <summary>Keeps the message for the next <see cref="ProcessQueue"/>; false when nobody ever listened.</summary>
    public bool QueueMessage(BaseMessage message)
    {
        if (!_listeners.ContainsKey(message.Name))
            return false;
        _messageQueue.Enqueue(message);
        return true;
    }

    /// <summary>Delivers what is queued, with all that is queued meanwhile.</summary>
    public void ProcessQueue()
    {
        while (_messageQueue.TryDequeue(out var message))
            TriggerMessage(message);
    }
}
