namespace Workshop;

/// <summary>One thing to make. It is made again when the fingerprint of all that goes into it changes.</summary>
public sealed record Job(string Name, string Fingerprint, Action<Output> Make)
{
    /// <summary>It uses what other jobs make, and waits for all of them.</summary>
    public bool ComesLast { get; init; }
}
