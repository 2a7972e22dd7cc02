using System.Text.Encodings.Web;
using System.Text.Json;

namespace Workshop;

static class Json
{
    /// <summary>Keeps Chinese readable.</summary>
    public static readonly JsonSerializerOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static readonly JsonSerializerOptions Spacious = new(Plain) { WriteIndented = true };
}
