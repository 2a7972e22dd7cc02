namespace Zuzu;

/// <summary>What the messengers did, for a developer who looks for a message.</summary>
public class MessageLog
{
    private static MessageLog? loaded;

    /// <param name="entries">Those of an earlier run; they count too.</param>
    public MessageLog(IEnumerable<MessageLogEntry>? entries = null)
    {
        LogEntries = [.. entries ?? []];
        LogEntries.ForEach(UpdateStatistics);
    }

    public List<MessageLogEntry> LogEntries { get; }

    /// <summary>Tells whoever shows the log to empty it when a run begins.</summary>
    public bool ClearOnPlay { get; set; } = true;

    public Action? LogEntryAdded { get; set; }
    public Dictionary<string, MessageStatistics> Statistics { get; } = [];

    /// <summary>The log that was created before, or a new one.</summary>
    public static MessageLog Create() => loaded ??= new();

    public void AddLogEntry(MessageLogEntry entry)
    {
        LogEntries.Add(entry);
        UpdateStatistics(entry);
        LogEntryAdded?.Invoke();
    }

    public void UpdateStatistics(MessageLogEntry entry)
    {
        if (!Statistics.TryGetValue(entry.MessageType, out var counts))
            Statistics[entry.MessageType] = counts = new();
        if (entry.LogEntryType == LogEntryType.Send)
            counts.MessageCount++;
        else
            counts.HandlerCount += entry.LogEntryType == LogEntryType.AddListener ? 1 : -1;
    }

    /// <summary>The statistics keep their counts.</summary>
    public void Clear() => LogEntries.Clear();
}
