namespace Zuzu;

/// <summary>The user stopped the download of a lesson, or of all of them.</summary>
public class WorldPauseLoad(int worldId) : BaseMessage
{
    public const int All = -1;

    public int WorldId = worldId;
}
