using Stage;

namespace Zuzu;

/// <summary>Which item of its kind a component, an action or a condition means.</summary>
[Record]
public class GameItemContext
{
    private bool toldOfItem;
    private bool toldOfCounter;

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

    [Stored]
    public ContextModeType ContextMode { get; set; }

    [Stored]
    public int Number { get; set; }

    public bool ReactToChanges { get; set; } = true;
    public GameItemContextBase? ReferencedGameItemContextBase { get; set; }

    /// <summary>What scene files call <see cref="ReferencedGameItemContextBase"/>.</summary>
    [Stored]
    public GameItemContextBase? Reference { get => ReferencedGameItemContextBase; set => ReferencedGameItemContextBase = value; }

    /// <summary>The item that was found last.</summary>
    internal GameItem? Found { get; set; }

    /// <summary>The mode at the end of the references.</summary>
    public ContextModeType GetReferencedContextMode() =>
        ContextMode == ContextModeType.Reference && ReferencedGameItemContextBase is { } other
            ? other.Context.GetReferencedContextMode()
            : ContextMode;

    /// <summary>The item that a context means in a list; the name of who asks changes nothing.</summary>
    public static GameItem? GetGameItemFromContextReference(GameItemContext? context, IBaseGameItemManager? manager,
        string objectName = "") =>
        context?.ContextMode switch
        {
            null or ContextModeType.Selected => manager?.BaseSelected,
            ContextModeType.ByNumber => manager?.BaseGetItem(context.Number),
            ContextModeType.FromLoop => manager?.BaseEnumeratorCurrent,
            ContextModeType.Reference => context.ReferencedGameItemContextBase?.GameItem,
            _ => null,
        };

    /// <summary>An item that is selected or referred to is looked up each time, others until they are found.</summary>
    internal GameItem? Find(IBaseGameItemManager? manager) =>
        Found == null || ContextMode is ContextModeType.Selected or ContextModeType.Reference
            ? Found = GetGameItemFromContextReference(this, manager)
            : Found;

    /// <summary>The same for somebody who cannot do without it: that it is missing is logged once.</summary>
    internal GameItem? Need(IBaseGameItemManager? manager, object asker)
    {
        if (Find(manager) == null && KitLog.IsNews(ref toldOfItem))
            KitLog.Error($"{asker.GetType().Name} finds no item");
        return Found;
    }

    /// <summary>A counter of the item; that the item has none of the name is logged once.</summary>
    internal Counter? CounterOf(GameItem? item, string name, object asker)
    {
        var counter = item?.GetCounter(name);
        if (item != null && counter == null && KitLog.IsNews(ref toldOfCounter))
            KitLog.Error($"{asker.GetType().Name}: {item.IdentifierBase} {item.number} has no counter '{name}'");
        return counter;
    }
}
