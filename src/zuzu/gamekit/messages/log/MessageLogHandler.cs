namespace Zuzu;

/// <summary>Where the messengers write what they do: nowhere, until a developer sets a log.</summary>
public static class MessageLogHandler
{
    public static MessageLog? MessageLog { get; set; }

    public static void AddLogEntry(LogEntryType logEntryType, string messageType, string? contents = null,
        string? message = null) =>
        MessageLog?.AddLogEntry(new(logEntryType, messageType, contents, message));
}
