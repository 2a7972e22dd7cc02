namespace Zuzu;

/// <summary>What the buttons that open items for coins have in common.</summary>
public static class UnlockGameItemButton
{
    /// <summary>Which picture a dialog shows.</summary>
    public enum DialogSpriteType
    {
        None = 0,
        FromGameItem = 1,
        Custom = 2,
    }
}
