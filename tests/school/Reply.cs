using System.Text.Json.Nodes;

namespace Tests.School;

public sealed record Reply(int Status, JsonNode Body)
{
    public int Code => (int)Body["code"]!;
    public string Message => (string)Body["message"]!;
    public JsonNode Data => Body["data"]!;
}
