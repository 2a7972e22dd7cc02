namespace Zuzu;

/// <summary>How far the download of a challenge is; left for scripts.</summary>
public class WorldMonsterDownLoadState(int worldId, float progress) : BaseMessage
{
    public int WorldId = worldId;
    public float Progress = progress;
}
