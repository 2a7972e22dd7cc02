using System.Text.Json.Nodes;
using Stage;

namespace Zuzu;

/// <summary>Fills the gallery's week log with some years of made-up weeks.</summary>
public sealed class WeekLogSample : Component
{
    public int weeks = 200;

    [Child("")] private WeekLog log = null!;

    protected override void OnFirstFrame()
    {
        var data = JsonData.Parse(new JsonArray([.. Enumerable.Range(0, weeks).Select(Week)]).ToJsonString())!;
        var tiers = data.Items.ToLookup(WeekLogItem.GetLevel);
        log.InitData(data, "3200");
        log.InitLeft(tiers[1].Count(), tiers[2].Count(), tiers[3].Count());
    }

    private static JsonNode Week(int index)
    {
        var monday = new DateTime(2024, 9, 2).AddDays(7 * index);
        return new JsonObject
        {
            ["numbers"] = $"第{index + 1}周",
            ["start_times"] = $"{monday:M.d}",
            ["end_times"] = $"{monday.AddDays(6):M.d}",
            ["new_version"] = index < 4 ? "0" : "1",
            ["student_learn"] = 4 - index % 4,
            ["parent_exercise"] = 1 - index % 2,
            ["parent_read"] = 1,
        };
    }
}
