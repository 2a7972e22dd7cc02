/*
 * Turns JSON text into objects through one shared set of serializer options, whose converters look
 * up art, templates and colours by the name in the text. It only reads: writing one of those
 * looked-up types throws.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Reads game items from JSON. Pictures, templates and colours stand there by name, as in scene files.</summary>
internal static class StoredItems
{
    /// <summary>
    /// Kept in one static instance because the serializer caches what it learns of each type there.
    /// IncludeFields is needed since public fields are otherwise skipped. The lookups ask for
    /// Engine.Current when a name is read, not when the options are built.
    /// </summary>
    private static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        Converters =
        {
            new JsonStringEnumConverter(),
            new ByName<Art>(static name => Engine.Current.Library.Art(name)),
            new ByName<SceneObject>(static name => Engine.Current.Library.Template(name)),
            new ByName<SKColor>(Values.Ink),
        },
    };

    /// <summary>
    /// Malformed text throws a JsonException; the text "null" gives null for a class.
    /// </summary>
    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, options);

    private sealed class ByName<T>(Func<string, T> find) : JsonConverter<T>
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => find(reader.GetString()!);

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
