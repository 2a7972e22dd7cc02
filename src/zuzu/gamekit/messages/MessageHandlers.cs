using Stage;

namespace Zuzu;

/// <summary>Who listens for one class of message. Handlers may come and go while they are called: nobody else is skipped.</summary>
internal sealed class MessageHandlers
{
    private readonly List<MessageListenerDelegate?> handlers = [];
    private int calls;
    private bool isTaken;

    public int Count => handlers.Count(static handler => handler != null);

    public void Add(MessageListenerDelegate handler) => handlers.Add(handler);

    public bool Remove(MessageListenerDelegate handler)
    {
        var place = handlers.IndexOf(handler);
        if (place < 0)
            return false;
        if (calls == 0)
            handlers.RemoveAt(place);
        else
            handlers[place] = null;
        return true;
    }

    /// <summary>Calls them in the order in which they came; who joins meanwhile is called too.</summary>
    /// <returns>A message for the first who takes it was taken.</returns>
    public bool Call(BaseMessage message)
    {
        calls++;
        try
        {
            for (var i = 0; i < handlers.Count; i++)
                if (handlers[i] is { } handler && Tell(handler, message) && message.SendMode == SendModeType.SendToFirst)
                    return true;
            return false;
        }
        finally
        {
            if (--calls == 0)
                handlers.RemoveAll(static handler => handler == null);
        }
    }

    /// <summary>What a page begins when it hears of something is its own: it does not end with the sender.</summary>
    private bool Tell(MessageListenerDelegate handler, BaseMessage message)
    {
        Engine.Current.RunAs(handler.Target as Component ?? Engine.Current.Running, (handlers: this, handler, message),
            static call => call.handlers.isTaken = call.handler(call.message));
        return isTaken;
    }
}
