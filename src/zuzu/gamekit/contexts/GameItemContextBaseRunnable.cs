namespace Zuzu;

/// <summary>Shows something of a game item of one kind.</summary>
public abstract class GameItemContextBaseRunnable<T> : GameItemDisplay where T : GameItem, new()
{
    public abstract GameItemManager<T, GameItem>? GetGameItemManager();

    public override IBaseGameItemManager? GetIBaseGameItemManager() => GetGameItemManager();
}
