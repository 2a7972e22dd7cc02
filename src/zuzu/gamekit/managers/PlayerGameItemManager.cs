namespace Zuzu;

/// <summary>The course packages, one of them selected.</summary>
public class PlayerGameItemManager : GameItemManager<Player, GameItem>
{
    protected override void OnSelectedChanged(Player? newSelection, Player? oldSelection) =>
        GameManager.SafeQueueMessage(new PlayerChangedMessage(newSelection, oldSelection));
}
