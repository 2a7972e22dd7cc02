namespace Zuzu;

/// <content>The table of all lessons of all courses.</content>
public partial class DataManager
{
    public Dictionary<int, WorldInfo> WorldsData_ById { get; } = [];

    /// <summary>By study stage and number: "1_11".</summary>
    public Dictionary<string, WorldInfo> WorldsData_ByKey { get; } = [];

    /// <summary>Adds lessons to the table; what it has stays.</summary>
    public void SaveCourseSetting(JsonData worldjson)
    {
        foreach (var world in worldjson.Items.Select(static record => new WorldInfo(record)))
        {
            WorldsData_ById.TryAdd(world.worldData.Int("id"), world);
            WorldsData_ByKey.TryAdd($"{world.price_id}_{world.worldNum}", world);
        }
    }

    public WorldInfo? GetworlddataById(int id) => WorldsData_ById.GetValueOrDefault(id);
    public JsonData? GetCardInfoById(int id) => GetworlddataById(id)?.worldCardData;
    public JsonData? GetSiweiInfoById(int id) => GetworlddataById(id)?.worldSiWeiData;

    public WorldInfo? GetWordInfoByKey_Full(string key) => WorldsData_ByKey.GetValueOrDefault(key);
    public JsonData? GetWordInfoByKey(string key) => GetWordInfoByKey_Full(key)?.worldData;
    public JsonData? GetCardInfoByKey(string key) => GetWordInfoByKey_Full(key)?.worldCardData;
}
