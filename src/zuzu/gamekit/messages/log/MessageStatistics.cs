namespace Zuzu;

/// <summary>How often a class of message was sent, and how many listen for it.</summary>
public class MessageStatistics
{
    public int MessageCount { get; set; }
    public int HandlerCount { get; set; }
}
