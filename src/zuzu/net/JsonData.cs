using System.Text.Encodings.Web;
using System.Text.Json;

namespace Zuzu;

/// <summary>A value of a server reply. Any value can be read as text: true is "True", numbers keep their digits.</summary>
public sealed class JsonData
{
    private static readonly JsonDocumentOptions Lenient = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    private static readonly JsonSerializerOptions Plain = new() { IncludeFields = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly JsonElement element;

    private JsonData(JsonElement element) => this.element = element;

    /// <summary>The value of a text, or null when it is no JSON.</summary>
    public static JsonData? Parse(string? text)
    {
        try
        {
            return string.IsNullOrWhiteSpace(text) ? null : new(JsonDocument.Parse(text, Lenient).RootElement);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>The JSON text of tables, lists, plain values, and objects with their public fields and properties.</summary>
    public static string Write(object value) => JsonSerializer.Serialize(value, Plain);

    /// <summary>An object from its JSON text; an error when the text is broken.</summary>
    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, Plain);

    public bool IsObject => element.ValueKind == JsonValueKind.Object;
    public bool IsArray => element.ValueKind == JsonValueKind.Array;
    public bool IsNumber => element.ValueKind == JsonValueKind.Number;

    /// <summary>How many members or elements there are; 0 for plain values.</summary>
    public int Count => IsArray ? element.GetArrayLength() : IsObject ? element.EnumerateObject().Count() : 0;

    public IEnumerable<string> Keys => IsObject ? element.EnumerateObject().Select(member => member.Name) : [];

    /// <summary>The elements of an array, or the values of an object, in their order.</summary>
    public IEnumerable<JsonData> Items =>
        IsArray ? element.EnumerateArray().Select(item => new JsonData(item))
        : IsObject ? element.EnumerateObject().Select(member => new JsonData(member.Value)) : [];

    /// <summary>The members of an object, each as text.</summary>
    public Dictionary<string, string> Texts => IsObject
        ? element.EnumerateObject().GroupBy(member => member.Name).ToDictionary(same => same.Key, same => new JsonData(same.Last().Value).ToString())
        : [];

    /// <summary>A member that has to be there.</summary>
    public JsonData this[string key] => Get(key) ?? throw new ReplyException($"the reply has no '{key}'");

    public JsonData this[int index] =>
        IsArray && index >= 0 && index < Count ? new(element[index]) : throw new ReplyException($"the reply has no element {index}");

    /// <summary>A member, or null when it is missing or null.</summary>
    public JsonData? Get(string key) =>
        IsObject && element.TryGetProperty(key, out var value) && value.ValueKind != JsonValueKind.Null ? new(value) : null;

    /// <summary>A member as text, or the other text when it is missing, null or empty.</summary>
    public string Text(string key, string otherwise = "") => Get(key)?.ToString() is { Length: > 0 } text ? text : otherwise;

    /// <summary>A member as a whole number, or the other one when it is missing or none.</summary>
    public int Int(string key, int otherwise = 0) => int.TryParse(Get(key)?.ToString(), out var value) ? value : otherwise;

    /// <summary>A member that lists whole numbers, "101,102,103"; what is no number is passed over.</summary>
    public List<int> Numbers(string key) => NumbersIn(Text(key));

    /// <summary>The whole numbers of such a list.</summary>
    public static List<int> NumbersIn(string list) =>
        [.. list.Split(',').Where(static piece => int.TryParse(piece, out _)).Select(int.Parse)];

    /// <summary>The value as JSON.</summary>
    public string ToJson() => element.GetRawText();

    public override string ToString() => element.ValueKind switch
    {
        JsonValueKind.String => element.GetString()!,
        JsonValueKind.True => "True",
        JsonValueKind.False => "False",
        JsonValueKind.Null or JsonValueKind.Undefined => "",
        _ => element.GetRawText(),
    };
}
