using Stage;

namespace Zuzu;

/// <summary>Does something whenever a message of a class comes from the game manager.</summary>
public abstract class RunOnMessage<T> : Component where T : BaseMessage
{
    public SubscribeTypeOptions SubscribeType = SubscribeTypeOptions.SubscribeWhileEnabled;

    /// <summary>Acts on the message; true when it took it.</summary>
    public abstract bool RunMethod(T message);

    public bool MessageListener(BaseMessage message) => RunMethod((T)message);

    protected override void OnCreated() => Subscribe(SubscribeTypeOptions.SubscribeFromCreationToDestruction);

    protected override void OnFirstFrame() => Subscribe(SubscribeTypeOptions.SubscribeFromFirstFrameToDestruction);

    protected override void OnShown() => Subscribe(SubscribeTypeOptions.SubscribeWhileEnabled);

    protected override void OnHidden()
    {
        if (SubscribeType == SubscribeTypeOptions.SubscribeWhileEnabled)
            GameManager.SafeRemoveListener<T>(MessageListener);
    }

    protected override void OnRemoved() => GameManager.SafeRemoveListener<T>(MessageListener);

    private void Subscribe(SubscribeTypeOptions now)
    {
        if (SubscribeType == now)
            GameManager.SafeAddListener<T>(MessageListener);
    }
}
