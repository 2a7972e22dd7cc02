namespace Zuzu;

// What the bundles hold for game items: texts and, as JSON, their values.
public partial class GameManager
{
    /// <summary>An object that lies in the bundles as JSON, or null.</summary>
    public static T? LoadResource<T>(string name, bool fallback = true) where T : class =>
        LoadText(name, fallback) is { } text ? StoredItems.Read<T>(text) : null;

    /// <summary>A text of the game's own folder; otherwise, with a fall-back, of the common one or "Default".</summary>
    public static string? LoadText(string name, bool fallback = true)
    {
        string? Read(string path) => Library.Text(path + ".json");
        return (GetIdentifierBase() is { } game ? Read($"{game}/{name}") : null)
            ?? (fallback ? Read(name) ?? Read($"Default/{name}") : null);
    }
}
