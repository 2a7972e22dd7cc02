using Stage;

namespace Zuzu;

/// <summary>Tells whoever wants to know of the drags on its object.</summary>
public sealed class ScrollViewEvent : Component
{
    public readonly Signal<Pointer> OnBeginDragEvent = new();
    public readonly Signal<Pointer> OnDragEvent = new();
    public readonly Signal<Pointer> OnEndDragEvent = new();

    protected override void OnPointerBeginDrag(Pointer pointer) => OnBeginDragEvent.Raise(pointer);

    protected override void OnPointerDrag(Pointer pointer) => OnDragEvent.Raise(pointer);

    protected override void OnPointerEndDrag(Pointer pointer) => OnEndDragEvent.Raise(pointer);
}
