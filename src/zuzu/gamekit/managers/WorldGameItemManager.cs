namespace Zuzu;

/// <summary>The lessons, one of them selected.</summary>
public class WorldGameItemManager : GameItemManager<World, GameItem>
{
    protected override void OnSelectedChanged(World? newSelection, World? oldSelection) =>
        GameManager.SafeQueueMessage(new WorldChangedMessage(newSelection, oldSelection));
}
