using Stage;

namespace Zuzu;

/// <summary>Tells the app's makers of errors that nothing caught.</summary>
public interface ICrashReports
{
    /// <summary>Begins once a parent has agreed.</summary>
    void Start();

    void Report(LogEntry error);
}
