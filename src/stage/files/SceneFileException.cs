using System.Xml;

namespace Stage;

/// <summary>Something in a scene or template file that the app does not understand, with its place.</summary>
public sealed class SceneFileException(string file, IXmlLineInfo place, string message)
    : Exception($"{file}({place.LineNumber},{place.LinePosition}): {message}");
