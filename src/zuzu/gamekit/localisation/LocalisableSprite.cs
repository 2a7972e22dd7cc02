/*
 * Picks the Art for a language through the inherited GetObject.
 */
using Stage;

namespace Zuzu;

public class LocalisableSprite : LocalisableObject<Art>
{
    public Art? GetSprite(string? language = null, bool fallbackToDefault = true) => GetObject(language, fallbackToDefault);
}
