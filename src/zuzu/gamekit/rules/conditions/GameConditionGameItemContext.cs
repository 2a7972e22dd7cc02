namespace Zuzu;

/// <summary>Asks about the item that its context means.</summary>
public abstract class GameConditionGameItemContext : GameCondition
{
    public GameItemContext Context = new();

    public GameItem? GameItem => Context.Need(GetIBaseGameItemManager(), this);

    public abstract IBaseGameItemManager? GetIBaseGameItemManager();

    public override IReadOnlyList<object?> GetReferencesForContainer() => [Context.Reference];

    public override void SetReferencesFromContainer(IReadOnlyList<object?> references) =>
        Context.Reference = references is [var first, ..] ? first as GameItemContextBase : Context.Reference;
}

/// <summary>The same for an item of the kind that the scene names.</summary>
public abstract class GameConditionGameItemContextSelectableType : GameConditionGameItemContext
{
    public GameConfiguration.GameItemType GameItemType;

    public override IBaseGameItemManager? GetIBaseGameItemManager() => GameManager.GetIBaseGameItemManager(GameItemType);
}
