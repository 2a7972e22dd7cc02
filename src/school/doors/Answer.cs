using System.Text.Json.Nodes;

namespace School;

/// <summary>What a request is answered with: a code that the app understands, a text for people, and the data.</summary>
readonly record struct Answer(int Code, string Message, JsonNode? Data = null)
{
    public static readonly Answer Done = new(200, "");

    public static implicit operator Answer(JsonObject data) => new(200, "", data);

    public static implicit operator Answer(JsonArray data) => new(200, "", data);
}
