using System.Text.Json;

namespace Zuzu;

/// <summary>Writes JSON for a storage service that brings no writer of its own.</summary>
public sealed class AnotherJsonSerializer
{
    public string Serialize(object obj) => JsonData.Write(obj);
}

/// <summary>Reads JSON for a storage service that brings no reader of its own.</summary>
public sealed class AnotherJsonDeserializer
{
    /// <summary>False, and nothing read, when the text is not such an object.</summary>
    public bool Deserialize<T>(string str, out T? obj)
    {
        try
        {
            obj = JsonData.Read<T>(str);
            return true;
        }
        catch (JsonException)
        {
            obj = default;
            return false;
        }
    }
}
