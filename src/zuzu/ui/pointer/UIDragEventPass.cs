using Stage;

namespace Zuzu;

/// <summary>In a list within a list: gives a drag across the list's own direction to the outer one.</summary>
public sealed class UIDragEventPass : Component
{
    /// <summary>Takes the drags that are not for this list.</summary>
    public SceneObject? Parent;

    /// <summary>How this list scrolls.</summary>
    public Direction m_direction;

    private Direction m_BeginDragDirection;

    public enum Direction
    {
        Horizontal = 0,
        Vertical = 1,
    }

    protected override void OnPointerBeginDrag(Pointer pointer)
    {
        if (Parent == null)
            return;
        var way = pointer.Movement;
        m_BeginDragDirection = Math.Abs(way.X) > Math.Abs(way.Y) ? Direction.Horizontal : Direction.Vertical;
        Pass(PointerKind.BeginDrag, pointer);
    }

    protected override void OnPointerDrag(Pointer pointer) => Pass(PointerKind.Drag, pointer);

    protected override void OnPointerEndDrag(Pointer pointer) => Pass(PointerKind.EndDrag, pointer);

    private void Pass(PointerKind kind, Pointer pointer)
    {
        if (m_direction != m_BeginDragDirection)
            Parent?.Send(kind, pointer);
    }
}
