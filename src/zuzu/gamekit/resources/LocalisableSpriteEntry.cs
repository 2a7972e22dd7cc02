/*
 * Ties a sprite to its type and name; entries compare by value.
 */
namespace Zuzu;

public record LocalisableSpriteEntry(LocalisableSpriteType LocalisableSpriteType, string Name, LocalisableSprite LocalisableSprite);
