namespace Zuzu;

/// <summary>What the managers of all kinds have in common.</summary>
public static class GameItemManager
{
    /// <summary>Which item coins open.</summary>
    public enum UnlockModeType
    {
        RandomAll = 0,
        RandomLocked = 1,
        NextLocked = 2,
        GameItem = 3,
    }
}
