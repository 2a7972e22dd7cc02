namespace Zuzu;

/// <summary>A component that answers one event of the <see cref="ED_EventManager"/>.</summary>
public interface ED_IEventTrigger
{
    ED_EventCode ed_EventCodeEnum { get; }

    void ResponseEvent(params object[] data);
}
