namespace Zuzu;

/// <summary>The app's bus: pages and managers tell each other what changed. Delivers at once, never later.</summary>
public class Nimbo_Messager : SingleFramework<Nimbo_Messager>
{
    private Messenger? messenger;

    protected override void OnCreated() => messenger = new Messenger();

    public void AddListener<T>(MessageListenerDelegate handler) where T : BaseMessage => messenger?.AddListener<T>(handler);

    public void RemoveListener<T>(MessageListenerDelegate handler) where T : BaseMessage => messenger?.RemoveListener<T>(handler);

    public void TriggerMessage(BaseMessage msg) => messenger?.TriggerMessage(msg);
}
