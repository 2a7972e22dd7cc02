/*
 * Turns an object to an angle taken from an item's vector, which the base class looks up by Tag
 * before it calls Assign. RotationMode chooses between the object's own turn and its turn in the
 * world, with Global as the default.
 */
using System.Numerics;
using static Zuzu.ItemKind;

namespace Zuzu;

/// <summary>Turns its object by the degrees in the z of a vector of a game item.</summary>
public abstract class SetRotationFromGameItemVariable(ItemKind kind) : SetFromGameItemVariable(kind)
{
    public RotationModeType RotationMode;

    public enum RotationModeType
    {
        Global = 0,
        Local = 1,
    }

    /// <summary>
    /// Only z counts, and it replaces the former angle: (0, 0, 90) sets 90 however often it runs.
    /// </summary>
    protected override void Assign(Vector3 vector)
    {
        if (RotationMode == RotationModeType.Local)
            Object.Turn = vector.Z;
        else
            Object.WorldTurn = vector.Z;
    }
}

public class SetRotationFromLevelVariable() : SetRotationFromGameItemVariable(Levels);
public class SetRotationFromPlayerVariable() : SetRotationFromGameItemVariable(Players);
public class SetRotationFromWorldVariable() : SetRotationFromGameItemVariable(Worlds);
public class SetRotationFromCharacterVariable() : SetRotationFromGameItemVariable(Characters);
