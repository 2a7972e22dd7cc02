using System.Text.Json.Nodes;

namespace School;

/// <summary>What goes wrong on a path, so that tests can see the app survive it.</summary>
public sealed record Fault
{
    /// <summary>How long the request waits first. An infinite wait ends when the fault is taken away.</summary>
    public TimeSpan Wait { get; init; }

    /// <summary>After how many bytes of the answer the connection breaks.</summary>
    public int? CutAfter { get; init; }

    /// <summary>The status that is answered instead of asking the school.</summary>
    public int? Status { get; init; }

    /// <summary>The text that is answered instead of asking the school.</summary>
    public string? Body { get; init; }

    /// <summary>Changes the school's own reply on its way.</summary>
    public Action<JsonNode>? Change { get; init; }
}
