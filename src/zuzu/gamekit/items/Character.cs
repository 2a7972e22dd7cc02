/*
 * Supplies GameItem with a kind name, a key letter (number 3 gives "C3.") and the configuration of
 * its counters.
 */
namespace Zuzu;

/// <summary>A figure that can be chosen.</summary>
public class Character : GameItem
{
    public override string IdentifierBase => "Character";
    public override string IdentifierBasePrefs => "C";

    public override List<CounterConfiguration>? GetCounterConfiguration() => GameConfiguration?.CharacterCounterConfiguration;
}
