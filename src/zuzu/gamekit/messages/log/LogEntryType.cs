/*
 * Tells log entries apart, which decides the count that MessageLog.UpdateStatistics changes.
 */
namespace Zuzu;

public enum LogEntryType
{
    /// <summary>
    /// Raises HandlerCount by one, RemoveListener lowers it by one, and Send raises MessageCount
    /// instead.
    /// </summary>
    AddListener = 0,
    RemoveListener = 1,
    Send = 2,
}
