using Stage;

namespace Zuzu;

/// <summary>Adds handlers for what the pointer does to any object; each call adds one more, in order.</summary>
public static class C_EventTrigger
{
    private const PointerKind FirstBase = PointerKind.Select;

    public static void Add_PointEvent(SceneObject target, C_TriggerType_Point eventTriggerType, Action<Pointer> callback) =>
        Add(target, (PointerKind)eventTriggerType, callback);

    public static void Add_BaseEvent(SceneObject target, C_TriggerType_Base eventTriggerType, Action<Pointer> callback) =>
        Add(target, FirstBase + (int)eventTriggerType, callback);

    public static void Add_AxisEvent(SceneObject target, C_TriggerType_Axis eventTriggerType, Action<Pointer> callback) =>
        Add(target, PointerKind.Move + (int)eventTriggerType, callback);

    private static void Add(SceneObject target, PointerKind kind, Action<Pointer> callback) =>
        target.Need<PointerListener>().On(kind).Add(callback);
}
