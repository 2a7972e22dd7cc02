using System.Globalization;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace School;

/// <summary>One race of a child in a contest.</summary>
/// <param name="Hundredths">Its time; 0 when it was quit or never reported.</param>
sealed record ContestTry(long Id, string User, int Score, int Hundredths)
{
    public static readonly ContestTry Nothing = new(0, "", 0, 0);

    public static ContestTry Read(SqliteDataReader row) =>
        new(row.GetInt64(0), row.GetString(1), row.GetInt32(2), row.GetInt32(3));

    /// <summary>Those that were finished, the best first: by score, then by time, then who was earlier.</summary>
    public static IEnumerable<ContestTry> InOrder(IEnumerable<ContestTry> tries) =>
        tries.Where(static each => each.Hundredths > 0).OrderBy(static each => (-each.Score, each.Hundredths, each.Id));

    public JsonObject ToJson(params (string Name, JsonNode Value)[] more)
    {
        var seconds = (Hundredths / 100m).ToString(CultureInfo.InvariantCulture);
        var json = new JsonObject { ["result"] = Score, ["time_used"] = seconds };
        foreach (var (name, value) in more)
            json[name] = value;
        return json;
    }
}
