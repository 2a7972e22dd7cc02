namespace Stage;

public enum InputKind
{
    PointerDown,
    PointerMove,
    PointerUp,

    /// <summary>The system took the finger away; it is no tap.</summary>
    PointerCancel,

    /// <summary>The mouse has left the window.</summary>
    PointerLeave,

    Wheel,
    KeyDown,
    KeyUp,
    Text,

    /// <summary>Text that is still being put together, as Chinese is; the final text follows as <see cref="Text"/>.</summary>
    Composition,

    FocusGained,
    FocusLost,
    Minimised,
    Restored,
    Resized,

    /// <summary>The window lost what it showed: draw it again.</summary>
    Exposed,

    LowMemory,
    Quit,
}
