namespace Zuzu;

/// <summary>A bundle is no longer needed; left for scripts.</summary>
public class ClearABMessage(string abName) : BaseMessage
{
    public string ABName = abName;
}
