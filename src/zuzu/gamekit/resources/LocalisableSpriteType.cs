namespace Zuzu;

public enum LocalisableSpriteType
{
    /// <summary>Found by its name.</summary>
    Custom = 0,
    SelectionMenu = 1,
    InGame = 2,
    UnlockWindow = 3,
}
