namespace Zuzu;

/// <summary>What the school is told when something went wrong.</summary>
public class ErrorInfo
{
    public string userid = "";
    public string error = "";
}
