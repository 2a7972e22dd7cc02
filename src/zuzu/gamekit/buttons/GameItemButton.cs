namespace Zuzu;

/// <summary>What the buttons of all kinds of items have in common.</summary>
public static class GameItemButton
{
    public enum SelectionModeType
    {
        /// <summary>A press opens the item.</summary>
        ClickThrough = 0,

        /// <summary>A press only selects it.</summary>
        Select = 1,
    }
}
