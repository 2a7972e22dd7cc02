/*
 * Carries a change of the selected character, new one first; either side is null when no character
 * was selected then.
 */
namespace Zuzu;

/// <summary>Another character was selected.</summary>
public class CharacterChangedMessage(Character? newCharacter, Character? oldCharacter) : BaseMessage
{
    public Character? NewCharacter = newCharacter;
    public Character? OldCharacter = oldCharacter;

    public override string ToString() => $"New Character {NewCharacter}, Old Character {OldCharacter}";
}
