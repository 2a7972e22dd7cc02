namespace Zuzu;

/// <summary>Something happened to the download of a lesson.</summary>
public class WorldDownLoadState(int worldId, float progress) : BaseMessage
{
    public const float Running = 0;
    public const float Complete = 1;

    /// <summary>What the device had of the lesson is gone.</summary>
    public const float Deleted = 998;

    public const float Failed = 999;

    public int WorldId = worldId;

    /// <summary>One of the values above.</summary>
    public float Progress = progress;
}
