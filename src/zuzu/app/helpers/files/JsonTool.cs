namespace Zuzu;

/// <summary>Tells whether a file that was written as JSON is still whole.</summary>
public static class JsonTool
{
    /// <summary>Whether the text is an object or an array that can be read.</summary>
    public static bool IsJson(string? json) => JsonData.Parse(json) is { IsObject: true } or { IsArray: true };
}
