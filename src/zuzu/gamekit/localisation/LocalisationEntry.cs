namespace Zuzu;

/// <summary>One key of a table of texts.</summary>
public class LocalisationEntry(string key)
{
    public string Key { get; set; } = key;
    public string Description { get; set; } = "";

    /// <summary>Its text in each language, in the order of the table's languages.</summary>
    public string?[] Languages { get; set; } = [];

    public void AddLanguage() => Languages = [.. Languages, null];

    public void RemoveLanguage(int index) => Languages = [.. Languages[..index], .. Languages[(index + 1)..]];
}
