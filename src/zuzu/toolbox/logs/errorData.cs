namespace Zuzu;

/// <summary>An error line of the log, as it is reported.</summary>
public sealed class errorData
{
    public string logString = "";
    public string stackTrace = "";
}
