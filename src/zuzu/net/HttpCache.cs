namespace Zuzu;

/// <summary>A reply that is kept for a while.</summary>
public class HttpCache
{
    public DateTime updateTime;
    public string receivetext = "";
    public long responseCode;
}
