/*
 * Carries the world before and after a selection; either may be null, and ToString then prints
 * nothing for it.
 */
namespace Zuzu;

/// <summary>Another lesson was selected.</summary>
public class WorldChangedMessage(World? newWorld, World? oldWorld) : BaseMessage
{
    public World? NewWorld = newWorld;
    public World? OldWorld = oldWorld;

    public override string ToString() => $"New World {NewWorld}, Old World {OldWorld}";
}
