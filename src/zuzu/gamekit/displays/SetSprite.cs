using Stage;

namespace Zuzu;

/// <summary>Shows a picture of a game item on a component beside it; the item's own one when it has none of the type.</summary>
public abstract class SetSprite<TC>(ItemKind kind) : KindDisplay(kind) where TC : class
{
    public LocalisableSpriteType SpriteType;

    /// <summary>Which picture, when the type is custom.</summary>
    public string Name = "";

    public override void RunMethod(bool isStart = true)
    {
        if (GameItem is { } item && Beside<TC>() is { } component)
            AssignSprite(component, item.GetSprite(SpriteType, Name) ?? item.Sprite);
    }

    protected abstract void AssignSprite(TC component, Art? sprite);
}
