/*
 * A press starts the line anew, and dragging lengthens it.
 */
using System.Numerics;

namespace Stage;

/// <summary>Draws a line where the finger goes.</summary>
public sealed class Crayon : Component
{
    private const float Step = 8;

    [Stored(Required = true)]
    public Line? Line { get; set; }

    protected internal override void OnPointerDown(Pointer pointer)
    {
        Line!.Count = 0;
        Line.Add(pointer.At);
    }

    protected internal override void OnPointerDrag(Pointer pointer)
    {
        // The press left a first point to measure from. A move of 7 adds nothing, one of 8 a
        // point.
        if (Vector2.Distance(Line![^1], pointer.At) >= Step)
            Line.Add(pointer.At);
    }
}
