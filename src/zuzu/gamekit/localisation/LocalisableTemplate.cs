/*
 * Picks the SceneObject for a language through the inherited GetObject.
 */
using Stage;

namespace Zuzu;

public class LocalisableTemplate : LocalisableObject<SceneObject>
{
    public SceneObject? GetTemplate(string? language = null, bool fallbackToDefault = true) => GetObject(language, fallbackToDefault);
}
