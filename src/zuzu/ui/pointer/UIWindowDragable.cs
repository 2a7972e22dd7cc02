using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>A window that is dragged by its own surface, not by what stands in it, and never quite out of the screen.</summary>
public sealed class UIWindowDragable : Component
{
    /// <summary>Set it to send a window back to where it began: the first one that hears of it.</summary>
    public static bool ResetCoords;

    /// <summary>The window follows the pointer no nearer to an edge than this.</summary>
    public int KeepWindowInCanvas = 5;

    private Vector2 m_originalCoods;

    public bool isDragging { get; private set; }

    /// <summary>The nearest point to one of the screen that the window follows the pointer to.</summary>
    public Vector2 ScreenToCanvas(Vector2 screenPosition) =>
        Vector2.Clamp(screenPosition, new(KeepWindowInCanvas), Engine.Screen.Size - new Vector2(KeepWindowInCanvas));

    protected override void OnCreated() => m_originalCoods = Object.WorldAt;

    protected override void OnPointerBeginDrag(Pointer pointer) => isDragging = pointer.Pressed?.Name == Object.Name;

    protected override void OnPointerDrag(Pointer pointer)
    {
        if (isDragging)
            Object.ScreenAt += ScreenToCanvas(pointer.At) - ScreenToCanvas(pointer.At - pointer.Movement);
    }

    protected override void OnPointerEndDrag(Pointer pointer) => isDragging = false;

    protected override void OnFrame()
    {
        if (ResetCoords)
            (Object.WorldAt, ResetCoords) = (m_originalCoods, false);
    }
}
