namespace Zuzu;

/// <summary>Something that each language may have its own of.</summary>
public abstract class LocalisableObject<T> where T : class
{
    public T? Default { get; set; }

    /// <summary>By the name of the language.</summary>
    public List<(string Language, T? Object)> LocalisedObjects { get; } = [];

    /// <summary>That of a language (the current one if none is named); the default only when the language is not listed.</summary>
    public T? GetObject(string? language = null, bool fallbackToDefault = true)
    {
        var place = LocalisedObjects.FindIndex(each => each.Language == (language ?? Localisation.Language));
        return place >= 0 ? LocalisedObjects[place].Object : fallbackToDefault ? Default : null;
    }
}
