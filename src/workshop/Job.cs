namespace Workshop;

/// <summary>One thing to make. It is made again when the fingerprint of all that goes into it changes.</summary>
public sealed record Job(string Name, string Fingerprint, Action<Output> Make)
{
    /// <summary>Names files that other jobs make, if it uses any: it waits for those jobs, and is done again when one of them was.</summary>
    public Func<IEnumerable<string>>? Uses { get; init; }
}
