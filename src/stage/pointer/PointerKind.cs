namespace Stage;

/// <summary>Everything that the pointer and the keys do to an object.</summary>
public enum PointerKind
{
    Enter,
    Exit,
    Down,
    Up,

    /// <summary>Pressed and released on the same object, and not dragged.</summary>
    Click,

    Drag,

    /// <summary>Something that was dragged is let go above the object.</summary>
    Drop,

    /// <summary>The wheel turns above the object.</summary>
    Scroll,

    /// <summary>Pressed, and it may become a drag.</summary>
    PotentialDrag,

    BeginDrag,
    EndDrag,

    /// <summary>The object is now the one that the keyboard speaks to.</summary>
    Select,

    Deselect,

    /// <summary>The enter key, for the selected object.</summary>
    Submit,

    /// <summary>The back key, for the selected object.</summary>
    Cancel,

    /// <summary>Every frame, for the selected object.</summary>
    UpdateSelected,

    /// <summary>An arrow key, for the selected object; <see cref="Pointer.Arrow"/> says which.</summary>
    Move,
}
