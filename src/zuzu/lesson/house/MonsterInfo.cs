namespace Zuzu;

/// <summary>A door of the monster house.</summary>
public class MonsterInfo
{
    /// <summary>The number of the lesson behind it, its records, and its first scene.</summary>
    public int worldNumber;
    public WorldInfo worldInfo = null!;
    public string sceneName = "";

    public bool isUnlock;

    /// <summary>Left for scripts.</summary>
    public int levelNumber;
    public CustomWorld? customWorld;

    internal int WorldId => worldInfo.worldData.Int("id");

    internal bool IsWon => WorldDataTool.WorldIsrealComplete(WorldId, worldNumber);
}
