namespace Zuzu;

/// <summary>All who listen to one code, in the order in which they came.</summary>
public sealed class MessageBag
{
    public MessageCode messageCode;
    public List<IMessageBaseReceive> messageReceivers = [];

    public static MessageBag CreateNewBag(MessageCode code, IMessageBaseReceive receiver) =>
        new() { messageCode = code, messageReceivers = [receiver] };

    /// <summary>Nobody is taken twice.</summary>
    public void AddReceiver(IMessageBaseReceive receiver)
    {
        if (messageReceivers.Contains(receiver))
            U.Log("重复注册消息~~~");
        else
            messageReceivers.Add(receiver);
    }
}
