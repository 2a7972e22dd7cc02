namespace Zuzu;

/// <summary>Hands values to the components that were in the scenes when it was made, by the event that they answer.</summary>
public sealed class ED_EventManager : SingleFramework<ED_EventManager>
{
    private ILookup<ED_EventCode, ED_IEventTrigger> triggers = null!;

    public void TriggerEvent(ED_EventCode code, params object[] data)
    {
        foreach (var trigger in triggers[code])
            trigger.ResponseEvent(data);
    }

    protected override void OnCreated() =>
        triggers = Scenes.All<ED_IEventTrigger>().ToLookup(trigger => trigger.ed_EventCodeEnum);
}
