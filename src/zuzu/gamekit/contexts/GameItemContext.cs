namespace Zuzu;

/// <summary>Which item of its kind a component shows.</summary>
public class GameItemContext
{
    public enum ContextModeType
    {
        /// <summary>The selected one, whichever that is.</summary>
        Selected = 0,
        ByNumber = 1,

        /// <summary>The one that the list being walked through has reached.</summary>
        FromLoop = 2,

        /// <summary>That of another component.</summary>
        Reference = 3,
    }

    public ContextModeType ContextMode { get; set; }
    public int Number { get; set; }
    public bool ReactToChanges { get; set; } = true;
    public GameItemContextBase? ReferencedGameItemContextBase { get; set; }

    /// <summary>The mode at the end of the references.</summary>
    public ContextModeType GetReferencedContextMode() =>
        ContextMode == ContextModeType.Reference && ReferencedGameItemContextBase is { } other
            ? other.Context.GetReferencedContextMode()
            : ContextMode;

    public static GameItem? GetGameItemFromContextReference(GameItemContext? context, IBaseGameItemManager? manager) =>
        context?.ContextMode switch
        {
            null or ContextModeType.Selected => manager?.BaseSelected,
            ContextModeType.ByNumber => manager?.BaseGetItem(context.Number),
            ContextModeType.FromLoop => manager?.BaseEnumeratorCurrent,
            ContextModeType.Reference => context.ReferencedGameItemContextBase?.GameItem,
            _ => null,
        };
}
