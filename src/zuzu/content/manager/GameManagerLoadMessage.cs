namespace Zuzu;

/// <summary>How much of what the start needs has been fetched; exactly 1 when the start can go on.</summary>
public class GameManagerLoadMessage(float progress) : BaseMessage
{
    public float Progress = progress;
}
