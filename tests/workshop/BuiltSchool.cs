using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Json.Nodes;

namespace Tests.Workshop;

/// <summary>Reads what the workshop built for the school, in the way in which server and app do.</summary>
static class BuiltSchool
{
    /// <summary>The project's own content.</summary>
    public static string Content() => Path.GetFullPath(Path.Combine(Here(), "..", "..", "..", "content"));

    static string Here([CallerFilePath] string here = "") => here;

    public static JsonNode Json(string build, string path) =>
        JsonNode.Parse(File.ReadAllBytes(Path.Combine(build, "school", path)))!;

    /// <summary>The records of all lessons.</summary>
    public static JsonArray Worlds(string build) =>
        Json(build, "pictures" + (string)Json(build, "courses.json")["world_data_version"]!)["data"]!.AsArray();

    public static string Bundle(string build, string path) => Path.Combine(build, "school", "download", "Android", path);

    public static Dictionary<string, byte[]> Entries(string zip)
    {
        using var archive = ZipFile.OpenRead(zip);
        return archive.Entries.ToDictionary(entry => entry.FullName, entry =>
        {
            using var copy = new MemoryStream();
            using var inside = entry.Open();
            inside.CopyTo(copy);
            return copy.ToArray();
        });
    }

    /// <summary>The rows of a configuration table by their first or, for the bundle table, third column.</summary>
    public static Dictionary<string, string[]> Table(string build, string name, int key = 0) =>
        Encoding.UTF8.GetString(Entries(Bundle(build, "Csvs/androidconfig"))[$"tables/{name}.csv"])
            .Split('\r').Where(line => line != "" && !line.Contains('#'))
            .Select(line => line[1..].Split(',')).ToDictionary(row => row[key]);
}
