namespace Stage;

public enum LogLevel
{
    Info,
    Warning,
    Error,

    /// <summary>An error that ended a step, an event or a reply.</summary>
    Exception,
}
