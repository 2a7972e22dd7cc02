namespace Zuzu;

/// <summary>Brings messages to the handlers of their class, at once or from a queue.</summary>
public class Messenger
{
    private const string NobodyListens = "No listeners are setup. Discarding message!";

    private readonly Dictionary<string, MessageHandlers> _listeners = [];
    private readonly Queue<BaseMessage> _messageQueue = new();

    public void AddListener<T>(MessageListenerDelegate handler) where T : BaseMessage => AddListener(typeof(T), handler);

    public void AddListener(Type messageType, MessageListenerDelegate handler)
    {
        if (!_listeners.TryGetValue(messageType.Name, out var handlers))
            _listeners[messageType.Name] = handlers = new();
        handlers.Add(handler);
        MessageLogHandler.AddLogEntry(LogEntryType.AddListener, messageType.Name);
    }

    public void RemoveListener<T>(MessageListenerDelegate handler) where T : BaseMessage => RemoveListener(typeof(T), handler);

    public void RemoveListener(Type messageType, MessageListenerDelegate handler)
    {
        if (_listeners.GetValueOrDefault(messageType.Name)?.Remove(handler) == true)
            MessageLogHandler.AddLogEntry(LogEntryType.RemoveListener, messageType.Name);
    }

    /// <summary>Delivers the message now; false when nobody ever listened.</summary>
    public bool TriggerMessage(BaseMessage message)
    {
        if (!_listeners.TryGetValue(message.Name, out var handlers))
            return Discard(message);
        var wasTaken = handlers.Call(message);
        if (MessageLogHandler.MessageLog != null)
            AddSendLogEntry(message, wasTaken ? "Sent to first listener." : $"Sent to {handlers.Count} listeners.");
        return true;
    }

    /// <summary>Keeps the message for the next <see cref="ProcessQueue"/>; false when nobody ever listened.</summary>
    public bool QueueMessage(BaseMessage message)
    {
        if (!_listeners.ContainsKey(message.Name))
            return Discard(message);
        _messageQueue.Enqueue(message);
        return true;
    }

    /// <summary>Delivers what is queued, with all that is queued meanwhile.</summary>
    public void ProcessQueue()
    {
        while (_messageQueue.TryDequeue(out var message))
            TriggerMessage(message);
    }

    /// <summary>Notes what became of a message, while a log is kept.</summary>
    public void AddSendLogEntry(BaseMessage message, string text)
    {
        if (message.IsLogged && MessageLogHandler.MessageLog != null)
            MessageLogHandler.AddLogEntry(LogEntryType.Send, message.Name, message.ToString(), text);
    }

    private bool Discard(BaseMessage message)
    {
        AddSendLogEntry(message, NobodyListens);
        return false;
    }
}
