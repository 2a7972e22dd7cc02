namespace Zuzu;

/// <summary>What the buttons that open items for coins have in common.</summary>
public static class UnlockGameItemButton
{
    /// <summary>Which item a press is for: one that the list picks, or the button's own, found as a context finds it.</summary>
    public enum UnlockModeType
    {
        RandomAll = 0,
        RandomLocked = 1,
        NextLocked = 2,
        Selected = 3,
        ByNumber = 4,
        FromLoop = 5,
        Reference = 6,
    }

    /// <summary>Which picture a dialog shows.</summary>
    public enum DialogSpriteType
    {
        None = 0,
        FromGameItem = 1,
        Custom = 2,
    }
}
