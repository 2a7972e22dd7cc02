using Stage;

namespace Zuzu;

/// <summary>Tells one handler for each kind of touch which object was touched.</summary>
public sealed class EventTriggerListener : Component
{
    public delegate void VoidDelegate(SceneObject go);

    public VoidDelegate? onClick;
    public VoidDelegate? onDown;
    public VoidDelegate? onEnter;
    public VoidDelegate? onExit;
    public VoidDelegate? onUp;
    public VoidDelegate? onSelect;
    public VoidDelegate? onUpdateSelect;

    public static EventTriggerListener Get(SceneObject go) => go.Need<EventTriggerListener>();

    protected override void OnPointerClick(Pointer pointer) => onClick?.Invoke(Object);

    protected override void OnPointerDown(Pointer pointer) => onDown?.Invoke(Object);

    protected override void OnPointerEnter(Pointer pointer) => onEnter?.Invoke(Object);

    protected override void OnPointerExit(Pointer pointer) => onExit?.Invoke(Object);

    protected override void OnPointerUp(Pointer pointer) => onUp?.Invoke(Object);

    protected override void OnPointerSelect(Pointer pointer) => onSelect?.Invoke(Object);

    protected override void OnPointerUpdateSelected(Pointer pointer) => onUpdateSelect?.Invoke(Object);
}
