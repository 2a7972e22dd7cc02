/*
 * Keeps one MessageBag per code: the first registration creates it, later ones join it, and
 * sending calls its receivers in that order.
 */
namespace Zuzu;

/// <summary>Hands values to all who have registered for a code.</summary>
public sealed class MessageDispatcher : SingleFramework<MessageDispatcher>
{
    public Dictionary<MessageCode, MessageBag> dicMessageBags { get; } = [];

    public void _RegisterMessageBagReceiver(IMessageBaseReceive receiver)
    {
        var code = receiver.GetMessageCode();
        if (dicMessageBags.TryGetValue(code, out var bag))
            bag.AddReceiver(receiver);
        else
            dicMessageBags[code] = MessageBag.CreateNewBag(code, receiver);
    }

    public void _SendMessageBag(MessageCode code, params object[] infos)
    {
        // Walks a copy, because a receiver may register for the same code while it is being
        // called.
        if (dicMessageBags.TryGetValue(code, out var bag))
            bag.messageReceivers.ToList().ForEach(receiver => receiver.MessageBagReceive(infos));
        else
            U.Log("当前消息无相关接收者~~~");
    }
}
