namespace Zuzu;

/// <summary>Shows something of a game item of one kind.</summary>
public abstract class GameItemContextBaseRunnable<T> : GameItemDisplay where T : GameItem, new()
{
    public virtual GameItemManager<T, GameItem>? GetGameItemManager() => ItemKinds.Of<T>();

    public override IBaseGameItemManager? GetIBaseGameItemManager() => GetGameItemManager();
}
