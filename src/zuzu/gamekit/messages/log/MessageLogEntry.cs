using System.Diagnostics;

namespace Zuzu;

/// <summary>One thing that a messenger did, with when and from where it was asked to.</summary>
public record MessageLogEntry(LogEntryType LogEntryType, string MessageType, string? Contents = null, string? Message = null)
{
    public DateTime Time { get; } = Stage.Engine.Current.Clock.Now.DateTime;
    public StackTrace StackTrace { get; } = new(fNeedFileInfo: true);
}
