using Stage;

namespace Zuzu;

/// <summary>Shows the picture of a game item.</summary>
public class SetImageToSprite : GameItemContextBaseSelectableTypeRunnable
{
    public LocalisableSpriteType SpriteType;

    /// <summary>Which picture, when the type is custom.</summary>
    public string Name = "";

    public override void RunMethod(bool isStart = true)
    {
        if (GameItem is { } item)
            Get<Picture>()?.Art = item.GetSprite(SpriteType, Name) ?? item.Sprite;
    }
}
