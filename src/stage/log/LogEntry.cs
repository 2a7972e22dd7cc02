namespace Stage;

/// <summary>A line of the log.</summary>
/// <param name="Stack">The calls that led to it.</param>
public sealed record LogEntry(LogLevel Level, string Text, string Stack);
