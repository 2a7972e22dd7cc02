namespace Stage;

/// <summary>One thing that a person or the system did. Each kind fills the fields that it needs.</summary>
public readonly record struct InputEvent(InputKind Kind)
{
    /// <summary>0 is the mouse; each finger that is down has a number of its own.</summary>
    public int Pointer { get; init; }

    public PointerButton Button { get; init; }

    /// <summary>Device pixels from the upper left.</summary>
    public float X { get; init; }

    public float Y { get; init; }

    /// <summary>Notches of the wheel: to the right, and away from the person.</summary>
    public float WheelX { get; init; }

    public float WheelY { get; init; }

    public Key Key { get; init; }

    /// <summary>The key is held down and reports again.</summary>
    public bool Repeat { get; init; }

    public string Text { get; init; } = "";

    /// <summary>Where the caret stands in a composition.</summary>
    public int Caret { get; init; }
}
