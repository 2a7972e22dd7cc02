using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>The table of texts: a file a language, a line a key ("World.Unlock.Title = 解锁").</summary>
public static class Localisation
{
    private static readonly Dictionary<string, Dictionary<string, string>> tables = [];
    private static string language = "ChineseSimplified";

    /// <summary>The language that texts are shown in.</summary>
    public static string Language
    {
        get => language;
        set
        {
            if (value == language)
                return;
            GameManager.SafeQueueMessage(new LocalisationChangedMessage(language, value));
            language = value;
        }
    }

    /// <summary>The text of a key; when there is none, null or the key itself.</summary>
    public static string? GetText(string key, string? language = null, bool missingReturnsKey = false) =>
        Table(language ?? Language).GetValueOrDefault(key) ?? (missingReturnsKey ? key : null);

    /// <summary>The text of a key with {0}, {1} … filled in; null when there is none.</summary>
    public static string? FormatText(string key, params object?[] parameters) =>
        Table(Language).TryGetValue(key, out var text) ? string.Format(CultureInfo.InvariantCulture, text, parameters) : null;

    private static Dictionary<string, string> Table(string language)
    {
        if (tables.TryGetValue(language, out var table))
            return table;
        var lines = Engine.Current.Library.Text($"localisation/{language}.txt")?.Split('\n') ?? [];
        return tables[language] = lines.Select(static line => line.Split('=', 2)).Where(static pair => pair.Length == 2)
            .ToDictionary(static pair => pair[0].Trim(), static pair => pair[1].Trim().Replace("\\n", "\n"));
    }
}
