/*
 * Sets an object's scale from the x and y of an item's vector, found by Tag in the base class; z
 * is ignored, so (2, 0.5, 9) gives 2 across and 0.5 down.
 */
using System.Numerics;
using static Zuzu.ItemKind;

namespace Zuzu;

/// <summary>Scales its object by a vector of a game item.</summary>
public abstract class SetScaleFromGameItemVariable(ItemKind kind) : SetFromGameItemVariable(kind)
{
    protected override void Assign(Vector3 vector) => Object.Scale = new(vector.X, vector.Y);
}

public class SetScaleFromLevelVariable() : SetScaleFromGameItemVariable(Levels);
public class SetScaleFromPlayerVariable() : SetScaleFromGameItemVariable(Players);
public class SetScaleFromWorldVariable() : SetScaleFromGameItemVariable(Worlds);
public class SetScaleFromCharacterVariable() : SetScaleFromGameItemVariable(Characters);
