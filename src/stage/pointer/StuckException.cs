namespace Stage;

/// <summary>A hand cannot go on; the message says what is in its way.</summary>
public sealed class StuckException(string message) : Exception(message);
