namespace Zuzu;

/// <summary>The parts of a lesson, one of them selected.</summary>
public class LevelGameItemManager : GameItemManager<Level, GameItem>
{
    protected override void OnSelectedChanged(Level? newSelection, Level? oldSelection) =>
        GameManager.SafeQueueMessage(new LevelChangedMessage(newSelection, oldSelection));
}
