/*
 * Splits one text into language definitions once, and offers them as an array, by name and as
 * codes.
 */
namespace Zuzu;

/// <summary>The languages that texts may be in.</summary>
public static class Languages
{
    /// <summary>
    /// Blanks and line ends separate the pairs, so a name must not contain a blank.
    /// </summary>
    private const string Known = """
        Afrikaans=af Arabic=ar Basque=eu Belarusian=be Bulgarian=bg Catalan=ca Chinese(Simplified)=zh-CN Chinese(Traditional)=zh-TW
        Czech=cs Danish=da Dutch=nl English=en Estonian=et Finnish=fi French=fr German=de Greek=el Hebrew=iw Hungarian=hu Icelandic=is
        Indonesian=id Italian=it Japanese=ja Korean=ko Latvian=lv Lithuanian=lt Malay=ms Norwegian=no Polish=pl Portuguese=pt Romanian=ro
        Russian=ru Serbian=sr Slovak=sk Slovenian=sl Spanish=es Swedish=sv Thai=th Turkish=tr Ukrainian=uk Vietnamese=vi
        """;

    public static LanguageDefinition[] LanguageDefinitions { get; } =
        [.. Known.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries).Select(static pair => pair.Split('='))
            .Select(static pair => new LanguageDefinition(pair[0], pair[1]))];

    /// <summary>
    /// Has to stay below LanguageDefinitions, since static initialisers run from top to bottom. A
    /// name listed twice would throw here.
    /// </summary>
    public static Dictionary<string, LanguageDefinition> LanguageDefinitionsDictionary { get; } =
        LanguageDefinitions.ToDictionary(static language => language.Name);

    /// <summary>
    /// Builds a new list per call, so callers may change theirs.
    /// </summary>
    public static List<string> GetLanguageCodes() => [.. LanguageDefinitions.Select(static language => language.Code)];
}
