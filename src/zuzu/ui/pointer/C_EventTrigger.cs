using Stage;

namespace Zuzu;

/// <summary>
/// Holds handlers for what pointer and keys do to an object. Kinds that it has none for go on to the objects above.
/// </summary>
public sealed class C_EventTrigger : Component
{
    // the stage counts the kinds of all three lists in one row
    private const PointerKind FirstBase = PointerKind.Select;
    private const PointerKind FirstAxis = PointerKind.Move;

    public List<C_Entry_PointEvent> triggers_PointEvent { get; set; } = [];
    public List<C_Entry_BaseEvent> triggers_BaseEvent { get; set; } = [];
    public List<C_Entry_AxisEvent> triggers_AxisEvent { get; set; } = [];

    /// <summary>Adds one more handler to an object; it runs after those that are there.</summary>
    public static void Add_PointEvent(SceneObject target, C_TriggerType_Point eventTriggerType, Action<Pointer> callback) =>
        target.Need<C_EventTrigger>().triggers_PointEvent.Add(With(callback, new C_Entry_PointEvent(), (int)eventTriggerType));

    /// <inheritdoc cref="Add_PointEvent"/>
    public static void Add_BaseEvent(SceneObject target, C_TriggerType_Base eventTriggerType, Action<Pointer> callback) =>
        target.Need<C_EventTrigger>().triggers_BaseEvent.Add(With(callback, new C_Entry_BaseEvent(), (int)eventTriggerType));

    /// <inheritdoc cref="Add_PointEvent"/>
    public static void Add_AxisEvent(SceneObject target, C_TriggerType_Axis eventTriggerType, Action<Pointer> callback) =>
        target.Need<C_EventTrigger>().triggers_AxisEvent.Add(With(callback, new C_Entry_AxisEvent(), (int)eventTriggerType));

    /// <summary>Runs the handlers of a kind.</summary>
    public void Execute_PointEvent(C_TriggerType_Point id, Pointer eventData) => Execute(triggers_PointEvent, (int)id, eventData);

    /// <inheritdoc cref="Execute_PointEvent"/>
    public void Execute_BaseEvent(C_TriggerType_Base id, Pointer eventData) => Execute(triggers_BaseEvent, (int)id, eventData);

    /// <inheritdoc cref="Execute_PointEvent"/>
    public void Execute_AxisEvent(C_TriggerType_Axis id, Pointer eventData) => Execute(triggers_AxisEvent, (int)id, eventData);

    protected override bool Hears(PointerKind kind) => kind switch
    {
        >= FirstAxis => Holds(triggers_AxisEvent, kind - FirstAxis),
        >= FirstBase => Holds(triggers_BaseEvent, kind - FirstBase),
        _ => Holds(triggers_PointEvent, (int)kind),
    };

    protected override void OnPointer(PointerKind kind, Pointer pointer)
    {
        if (kind >= FirstAxis)
            Execute_AxisEvent((C_TriggerType_Axis)(kind - FirstAxis), pointer);
        else if (kind >= FirstBase)
            Execute_BaseEvent((C_TriggerType_Base)(kind - FirstBase), pointer);
        else
            Execute_PointEvent((C_TriggerType_Point)kind, pointer);
    }

    private static TEntry With<TEntry>(Action<Pointer> handler, TEntry entry, int id) where TEntry : C_Entry
    {
        entry.eventID = id;
        entry.callback.Add(handler);
        return entry;
    }

    private static bool Holds(IReadOnlyList<C_Entry> entries, int id)
    {
        for (var i = 0; i < entries.Count; i++)
            if (entries[i].eventID == id && entries[i].callback.HasHandlers)
                return true;
        return false;
    }

    /// <summary>An entry that a handler adds is for the next event.</summary>
    private static void Execute(IReadOnlyList<C_Entry> entries, int id, Pointer eventData)
    {
        for (int i = 0, count = entries.Count; i < count && i < entries.Count; i++)
            if (entries[i].eventID == id)
                entries[i].callback.Raise(eventData);
    }
}
