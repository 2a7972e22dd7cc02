/*
 * Queues a CharacterChangedMessage for everybody when the base class finds that the selection
 * moved to another number.
 */
namespace Zuzu;

/// <summary>The characters, one of them selected.</summary>
public class CharacterGameItemManager : GameItemManager<Character, GameItem>
{
    protected override void OnSelectedChanged(Character? newSelection, Character? oldSelection) =>
        GameManager.SafeQueueMessage(new CharacterChangedMessage(newSelection, oldSelection));
}
