/*
 * Moves an object to the x and y of an item's vector, which the base class looks up by Tag before
 * it calls Assign. PositionMode chooses between world and local coordinates, and Global applies
 * unless it is set.
 */
using System.Numerics;
using static Zuzu.ItemKind;

namespace Zuzu;

/// <summary>Puts its object where a vector of a game item says; z orders.</summary>
public abstract class SetPositionFromGameItemVariable(ItemKind kind) : SetFromGameItemVariable(kind)
{
    public PositionModeType PositionMode;

    public enum PositionModeType
    {
        Global = 0,
        Local = 1,
    }

    protected override void Assign(Vector3 vector)
    {
        if (PositionMode == PositionModeType.Local)
            Object.LocalAt = new(vector.X, vector.Y);
        else
            Object.WorldAt = new(vector.X, vector.Y);
        // Depth is set in either mode: (3, 4, 2) puts the object at 3, 4 with depth 2.
        Object.Depth = vector.Z;
    }
}

public class SetPositionFromLevelVariable() : SetPositionFromGameItemVariable(Levels);
public class SetPositionFromPlayerVariable() : SetPositionFromGameItemVariable(Players);
public class SetPositionFromWorldVariable() : SetPositionFromGameItemVariable(Worlds);
public class SetPositionFromCharacterVariable() : SetPositionFromGameItemVariable(Characters);
