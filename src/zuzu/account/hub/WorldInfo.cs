namespace Zuzu;

/// <summary>A lesson as the server describes it.</summary>
public class WorldInfo(JsonData record)
{
    public JsonData worldData = record;

    /// <summary>The study stage: a <see cref="PriceId"/>.</summary>
    public int price_id = record.Int("price_id");

    public int worldNum = record.Int("number");
    public JsonData? worldCardData = record.Get("cards");
    public JsonData? worldSiWeiData = record.Get("world");

    /// <summary>The parts of the lesson.</summary>
    public JsonData? levelsData = record.Get("all_levels");
}
