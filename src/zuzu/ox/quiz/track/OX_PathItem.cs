using Stage;

namespace Zuzu;

/// <summary>A stretch of the quiz's path, with a look for each level.</summary>
public sealed class OX_PathItem : Component
{
    private const int LastLook = 4;

    [Child("Items/OtherItem_0/Sprites")] private SceneObject transSprites = null!;
    [Child("Items/OtherItem_1/Sprites")] private SceneObject transSprites1 = null!;
    [Child("DistancePos")] private SceneObject distanceMark = null!;

    /// <summary>The roles jump when this comes near.</summary>
    public SceneObject trans_DisPos => distanceMark;

    /// <summary>Changes to one of the later looks, 1 to 4.</summary>
    public void SetSprite(int index)
    {
        if (index is < 1 or > LastLook)
            return;
        transSprites.ShowOnly(index);
        transSprites1.ShowOnly(index);
    }
}
