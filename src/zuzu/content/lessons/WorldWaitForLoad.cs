namespace Zuzu;

/// <summary>The download of a challenge waits for its turn.</summary>
public class WorldWaitForLoad(int worldNum) : BaseMessage
{
    public int WorldNum = worldNum;
}
