using System.Text.Json.Nodes;

namespace School;

/// <summary>A JSON file of the workshop, read again when a new one has taken its place.</summary>
sealed class BuiltJson(string path)
{
    private JsonObject? value;
    private DateTime written;

    /// <summary>Rises with every reading, for what is worked out from the file.</summary>
    public int Edition { get; private set; }

    public JsonObject Value
    {
        get
        {
            var now = File.GetLastWriteTimeUtc(path);
            if (value == null || now != written)
            {
                if (!File.Exists(path))
                    throw new Refusal(503, $"学校的内容还没有准备好：{Path.GetFileName(path)}");
                value = JsonNode.Parse(File.ReadAllBytes(path))!.AsObject();
                written = now;
                Edition++;
            }
            return value;
        }
    }
}
