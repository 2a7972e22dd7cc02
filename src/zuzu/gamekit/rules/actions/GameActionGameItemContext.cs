namespace Zuzu;

/// <summary>Does something to the item that its context means.</summary>
public abstract class GameActionGameItemContext : GameAction
{
    public GameItemContext Context = new();

    public GameItem? GameItem => Context.Need(GetIBaseGameItemManager(), this);

    public abstract IBaseGameItemManager? GetIBaseGameItemManager();

    public override IReadOnlyList<object?> GetReferencesForContainer() => [Context.Reference];

    public override void SetReferencesFromContainer(IReadOnlyList<object?> references)
    {
        if (references is [var first, ..])
            Context.Reference = first as GameItemContextBase;
    }
}

/// <summary>The same for an item of the kind that the scene names.</summary>
public abstract class GameActionGameItemContextSelectableType : GameActionGameItemContext
{
    public GameConfiguration.GameItemType GameItemType;

    public override IBaseGameItemManager? GetIBaseGameItemManager() => GameManager.GetIBaseGameItemManager(GameItemType);
}

/// <summary>Opens an item; it is stored with the item's next change.</summary>
public class GameActionGameItemUnlock : GameActionGameItemContextSelectableType
{
    protected override void Execute(bool isStart) => GameItem?.IsUnlocked = true;
}
