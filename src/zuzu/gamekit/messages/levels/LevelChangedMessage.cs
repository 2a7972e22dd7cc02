/*
 * Carries the level before and after a selection; either may be null, which ToString prints as
 * empty text.
 */
namespace Zuzu;

/// <summary>Another part was selected.</summary>
public class LevelChangedMessage(Level? newLevel, Level? oldLevel) : BaseMessage
{
    public Level? NewLevel = newLevel;
    public Level? OldLevel = oldLevel;

    public override string ToString() => $"New Level {NewLevel}, Old Level {OldLevel}";
}
