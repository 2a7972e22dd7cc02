using System.Globalization;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Http;

namespace School;

/// <summary>One request: its fields from the path, the body and the query, and the account that it is for.</summary>
sealed class Call(HttpRequest request, JsonElement body, IFormCollection? form)
{
    public const int LongestName = 100;

    /// <summary>The account; empty where anyone may ask.</summary>
    public string User { get; set; } = "";

    public IFormFile? File => form?.Files.Count > 0 ? form.Files[0] : null;

    /// <summary>How an app names its device, its version and its market.</summary>
    public string Device => Brief(Text("device_id"));
    public string Version => Brief(Text("version"));
    public string Market => Brief(Text("market"));

    /// <summary>The text of a field, also of a number; empty when it is missing.</summary>
    public string Text(string field)
    {
        if (request.RouteValues.TryGetValue(field, out var part))
            return part as string ?? "";
        if (Json(field) is { } value)
            return TextOf(value);
        if (form != null && form.TryGetValue(field, out var entry))
            return entry[0] ?? "";
        return request.Query[field] is { Count: > 0 } asked ? asked[0] ?? "" : "";
    }

    public string Need(string field) => Text(field) is { Length: > 0 } text ? text : throw Refusal.Malformed($"缺少“{field}”");

    public long Number(string field) =>
        long.TryParse(Need(field), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number : throw Refusal.Malformed($"“{field}”不是整数");

    /// <summary>A part of the body that has fields of its own.</summary>
    public Call Part(string field) =>
        Json(field) is { ValueKind: JsonValueKind.Object } part
            ? new Call(request, part, null) { User = User } : throw Refusal.Malformed($"缺少“{field}”");

    /// <summary>A list in the body whose entries have fields of their own.</summary>
    public IEnumerable<Call> Parts(string field) =>
        Json(field) is { ValueKind: JsonValueKind.Array } list
            ? list.EnumerateArray().Select(part => new Call(request, part, null) { User = User })
            : throw Refusal.Malformed($"缺少“{field}”");

    /// <summary>A field of the body as it came.</summary>
    public JsonElement? Json(string field) =>
        body.ValueKind == JsonValueKind.Object && body.TryGetProperty(field, out var value) ? value : null;

    /// <summary>The fields of the body in their text form.</summary>
    public IEnumerable<(string Name, string Text)> Fields => FieldsOf(body);

    /// <summary>A field that holds the JSON text of an object inside a text.</summary>
    public JsonElement Inner(string field) => Parse(Encoding.UTF8.GetBytes(Need(field)));

    public static JsonElement Parse(ReadOnlyMemory<byte> json)
    {
        try
        {
            using var document = JsonDocument.Parse(json);
            if (document.RootElement.ValueKind == JsonValueKind.Object)
                return document.RootElement.Clone();
        }
        catch (JsonException)
        {
            throw Refusal.Malformed("内容读不懂");
        }
        throw Refusal.Malformed("内容不是 JSON 对象");
    }

    public static IEnumerable<(string Name, string Text)> FieldsOf(JsonElement value) =>
        value.ValueKind == JsonValueKind.Object
            ? value.EnumerateObject().Select(field => (Readable(() => field.Name), TextOf(field.Value))) : [];

    /// <summary>The text form in which the app reads a value.</summary>
    public static string TextOf(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.String => Readable(() => value.GetString()!),
        JsonValueKind.Null or JsonValueKind.Undefined => "",
        JsonValueKind.True => "True",
        JsonValueKind.False => "False",
        _ => value.GetRawText(),
    };

    /// <summary>The text form of a field; empty when it is missing.</summary>
    public static string TextOf(JsonElement record, string field) =>
        record.TryGetProperty(field, out var value) ? TextOf(value) : "";

    /// <summary>The beginning of a text that anybody may send, without an account, and that the school keeps.</summary>
    public static string Brief(string text, int longest = LongestName) =>
        text.Length <= longest ? text : string.Concat(text.EnumerateRunes().Take(longest));

    /// <summary>JSON can spell half a character, which no text can hold.</summary>
    private static string Readable(Func<string> text)
    {
        try
        {
            return text();
        }
        catch (InvalidOperationException)
        {
            throw Refusal.Malformed("文字读不懂");
        }
    }
}
