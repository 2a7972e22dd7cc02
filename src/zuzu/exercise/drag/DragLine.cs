using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>A handle that pulls a line behind it, from where its drag began.</summary>
public sealed class DragLine : Component
{
    [Child("")] private Line _lineRenderer = null!;

    /// <summary>Where the last drag began, in the units of its space.</summary>
    public Vector2 originPos { get; private set; }

    /// <summary>The line shrinks to its start; the handle stays where it is.</summary>
    public void ResetLine() => DrawTo(originPos);

    public void SetDraggedPosition(Pointer pointer)
    {
        Object.ScreenAt = pointer.At;
        DrawTo(Object.WorldAt);
    }

    protected override void OnPointerBeginDrag(Pointer pointer) => originPos = Object.WorldAt;

    protected override void OnPointerDrag(Pointer pointer) => SetDraggedPosition(pointer);

    protected override void OnPointerEndDrag(Pointer pointer) => SetDraggedPosition(pointer);

    private void DrawTo(Vector2 end)
    {
        _lineRenderer.Count = 2;
        _lineRenderer[0] = originPos;
        _lineRenderer[1] = end;
    }
}
