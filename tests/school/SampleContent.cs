using System.Text.Json.Nodes;

namespace Tests.School;

/// <summary>A small school year, written the way the workshop writes it.</summary>
static class SampleContent
{
    public const string LessonData = "/upload/world_data/7.json";

    public static void Write(string folder)
    {
        var courses = new JsonObject
        {
            ["world_data_version"] = LessonData,
            ["courses"] = new JsonArray(
                Course(618, 1, 27, 2701, 2702, 2703),
                Course(620, 1, 1, 1, 2, 3),
                Course(617, 1, 44, 4401, 4402, 4403),
                Course(50, 3, 27, 2701),
                Course(601, 0, 1, 1, 2),
                Course(701, -1, 1, 1, 2, 3),
                Course(702, -3, 44, 4401),
                Course(101, 2, 1, 1, 2)),
        };
        var worlds = new JsonArray([.. new[] { 2701, 2702, 2703, 1, 2, 3, 4401, 4402, 4403 }.Select(World)]);
        Save(folder, "courses.json", courses.ToJsonString());
        Save(folder, "words.json", """{"ConfigVersions":"12"}""");
        Save(folder, $"pictures{LessonData}", new JsonObject { ["data"] = worlds }.ToJsonString());
        Save(folder, "download/Android/luadata_public", new string('x', 30_000));
    }

    private static JsonObject Course(int id, int type, int price, params int[] worlds) => new()
    {
        ["sample"] = id is not (618 or 620 or 617),
        ["entry"] = new JsonObject
        {
            ["id"] = id + 1000,
            ["type"] = type,
            ["version_min"] = type == 2 ? "" : "3.00.00",
            ["ai_lessons"] = new JsonObject(),
            ["lessons_info"] = new JsonObject
            {
                ["id"] = id,
                ["type"] = type,
                ["name"] = $"course {id}",
                ["price_id"] = price,
                ["zx_order"] = string.Join(',', worlds),
                ["zhangjie_info"] = new JsonArray(new JsonObject { ["id"] = 1, ["worldids"] = string.Join(',', worlds) }),
            },
        },
        ["opening"] = new JsonObject { ["control_info"] = new JsonArray() },
        ["lessons"] = new JsonArray([.. worlds.Select((world, i) =>
            new JsonObject { ["id"] = world, ["number"] = i + 1 })]),
    };

    /// <summary>A lesson with two parts that give up to six points each, and a summary.</summary>
    private static JsonObject World(int id) => new()
    {
        ["id"] = id,
        ["name"] = $"lesson {id}",
        ["all_levels"] = new JsonArray([.. new[] { 6, 6, 0 }.Select((points, i) =>
            new JsonObject { ["number"] = 101 + i, ["scoretarget"] = points, ["firstscenename"] = $"Scene{i}" })]),
    };

    private static void Save(string folder, string name, string text)
    {
        var path = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
