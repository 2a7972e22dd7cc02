namespace Stage;

/// <summary>What a pointer does in this frame.</summary>
public enum PointerPhase
{
    /// <summary>Not pressed.</summary>
    Away,

    Began,
    Moved,
    Resting,
    Ended,

    /// <summary>Taken away by the system; it is no tap.</summary>
    Cancelled,
}
