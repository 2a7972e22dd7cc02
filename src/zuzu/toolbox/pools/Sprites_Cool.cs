using Stage;

namespace Zuzu;

/// <summary>Pictures by their names; a derived pool fills it.</summary>
public abstract class Sprites_Cool<T> : SingleFramework<T> where T : Sprites_Cool<T>, new()
{
    public Dictionary<string, _Sprite> dicSprites { get; } = [];

    public _Sprite? GetSpriteByName(string IndexName) => dicSprites.GetValueOrDefault(IndexName);
}

public sealed record _Sprite(int sprite_ID, string sprite_Name, Art? sprite);
