namespace Zuzu;

/// <summary>Hears a message; true when it took it.</summary>
public delegate bool MessageListenerDelegate(BaseMessage message);
