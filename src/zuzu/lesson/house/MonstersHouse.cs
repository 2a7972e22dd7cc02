using System.Text;

namespace Zuzu;

/// <summary>The lessons behind the doors of an older package, from the lowest door on.</summary>
public sealed class MonstersHouse
{
    public MonsterInfo[] monsterInfos = [];

    /// <summary>Reads it from its bundle; without one there are no doors.</summary>
    public static MonstersHouse Load()
    {
        var file = ABManager.Instance.LoadAssetBundle(nameof(MonstersHouse), "texts/MonstersHouse.json") ?? [];
        var doors = JsonData.Parse(Encoding.UTF8.GetString(file))?.Get(nameof(monsterInfos))?.Items ?? [];
        return new() { monsterInfos = [.. doors.Select(static door => new MonsterInfo { worldNumber = door.Int("worldNumber") })] };
    }
}
