namespace Zuzu;

public enum C_TriggerType_Point
{
    PointerEnter = 0,
    PointerExit = 1,
    PointerDown = 2,
    PointerUp = 3,
    PointerClick = 4,
    Drag = 5,
    Drop = 6,
    Scroll = 7,
    InitializePotentialDrag = 8,
    BeginDrag = 9,
    EndDrag = 10,
}
