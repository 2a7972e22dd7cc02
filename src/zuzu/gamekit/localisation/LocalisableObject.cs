using Stage;

namespace Zuzu;

/// <summary>Something that each language may have its own of.</summary>
[Record]
public abstract class LocalisableObject<T> where T : class
{
    public T? Default;
    public List<LocalisedObject> LocalisedObjects = [];

    /// <summary>That of a language (the current one if none is named); the default only when the language is not listed.</summary>
    public T? GetObject(string? language = null, bool fallbackToDefault = true) =>
        LocalisedObjects.Find(each => each.Language == (language ?? Localisation.Language)) is { } own ? own.Object
        : fallbackToDefault ? Default
        : null;

    [Record]
    public sealed class LocalisedObject
    {
        public string Language = "";
        public T? Object;
    }
}
