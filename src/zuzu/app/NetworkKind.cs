namespace Zuzu;

/// <summary>How the device reaches the servers.</summary>
public enum NetworkKind
{
    None,

    /// <summary>Paid for by the amount: big downloads ask first.</summary>
    Carrier,

    Free,
}
