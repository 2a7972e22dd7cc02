namespace Zuzu;

/// <summary>Shows something of a game item of the kind that the scene names.</summary>
public abstract class GameItemContextBaseSelectableTypeRunnable : GameItemDisplay
{
    public GameConfiguration.GameItemType GameItemType = GameConfiguration.GameItemType.World;

    public override IBaseGameItemManager? GetIBaseGameItemManager() => GameManager.GetIBaseGameItemManager(GameItemType);
}
