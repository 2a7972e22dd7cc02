using Stage;

namespace Zuzu;

/// <summary>The handlers for one kind of event in a list of a <see cref="C_EventTrigger"/>.</summary>
public abstract class C_Entry(int id, Signal<Pointer> handlers)
{
    /// <summary>The kind, as its number in the enumeration of its list.</summary>
    public int eventID = id;

    public Signal<Pointer> callback = handlers;
}

public sealed class C_Entry_PointEvent() : C_Entry((int)C_TriggerType_Point.PointerClick, new C_TriggerEvent_PointEvent());
public sealed class C_Entry_BaseEvent() : C_Entry(0, new C_TriggerEvent_BaseEvent());
public sealed class C_Entry_AxisEvent() : C_Entry(0, new C_TriggerEvent_AxisEvent());

public sealed class C_TriggerEvent_PointEvent : Signal<Pointer>;
public sealed class C_TriggerEvent_BaseEvent : Signal<Pointer>;
public sealed class C_TriggerEvent_AxisEvent : Signal<Pointer>;
